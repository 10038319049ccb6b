using System.Diagnostics;
using System.Globalization;
using Brinefang.Bench;

// Every measure of this project, one line for each reading: dotnet run -c Release --project tests/bench [-- [--check] [NAME]]

if (args is [SideBySide.Helper])
{
    SideBySide.Help();
    return 0;
}

const string checking = "--check";
var check = args.Contains(checking);
var names = args.Where(arg => arg != checking).ToArray();
var measures = Measure.All().Where(m => names.Length == 0 || names.Contains(m.Name)).ToArray();
if (measures.Length == 0)
{
    Console.Error.WriteLine($"No such measure. There are: {string.Join(", ", Measure.All().Select(m => m.Name))}");
    return 2;
}
if (measures.Length > 1) return measures.Select(Judge).ToList().Find(static code => code != 0);

var over = 0;
Measure.Reset();
foreach (var (what, value, limit, unit) in measures[0].Take())
{
    var good = value <= limit;
    if (!good) over++;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
        $"{(good ? "ok  " : "OVER")} {measures[0].Name,-12} {what,-58} {value,9:0.##} of {limit:0.##} {unit}"));
}
return check && over > 0 ? 1 : 0;

// What is over is taken again: now and then the machine has other things to do
int Judge(Measure measure)
{
    var code = RunAlone(measure);
    return code == 1 ? RunAlone(measure) : code;
}

// In a new process, as a game begins: what others leave in memory would slow it down
int RunAlone(Measure measure)
{
    using var alone = Process.Start("dotnet", [typeof(Measure).Assembly.Location, measure.Name, .. check ? [checking] : Array.Empty<string>()]);
    alone.WaitForExit();
    return alone.ExitCode;
}
