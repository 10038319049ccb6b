using System.Globalization;
using Brinefang.Bench;

// Every measure of this project, one line for each reading: dotnet run -c Release --project tests/bench [-- [--check] [NAME]]

if (args is [SideBySide.Helper])
{
    SideBySide.Help();
    return 0;
}

var check = args.Contains("--check");
var names = args.Where(arg => arg != "--check").ToArray();
var measures = Measure.All().Where(m => names.Length == 0 || names.Contains(m.Name)).ToArray();
if (measures.Length == 0)
{
    Console.Error.WriteLine($"No such measure. There are: {string.Join(", ", Measure.All().Select(m => m.Name))}");
    return 2;
}

var over = 0;
foreach (var measure in measures)
{
    Measure.Reset();
    foreach (var (what, value, limit, unit) in measure.Take())
    {
        var good = value <= limit;
        if (!good) over++;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{(good ? "ok  " : "OVER")} {measure.Name,-12} {what,-58} {value,9:0.##} of {limit:0.##} {unit}"));
    }
}
return check && over > 0 ? 1 : 0;
