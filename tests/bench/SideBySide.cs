using System.Diagnostics;
using System.Reflection;
using System.Text.Json;

namespace Brinefang.Bench;

/// <summary>
/// Plays lives side by side. A process has one game only, so further processes of this program play one life after the other.
/// </summary>
static class SideBySide
{
    public const string Helper = "--helper";
    const int Apart = 10_000_019;   // neighbouring seeds give the same numbers, one place further
    static readonly int Helpers = Math.Max(Environment.ProcessorCount / 2, 1);   // two processors often share a core
    static readonly JsonSerializerOptions Format = new() { IncludeFields = true };

    /// <summary>What so many lives of each shark told. `life` is a private static method and goes by nothing but shark and seed.</summary>
    public static ILookup<SharkType, T> Play<T>(Func<SharkType, int, T> life, int lives, params SharkType[] sharks)
    {
        var asked = sharks.SelectMany(shark => Enumerable.Range(1, lives).Select(i => (Shark: shark, Seed: i * Apart))).ToArray();
        var told = new T[asked.Length];
        var next = -1;
        var threads = Enumerable.Range(0, Helpers).Select(_ => new Thread(Ask)).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        return asked.Zip(told).ToLookup(static one => one.First.Shark, static one => one.Second);

        void Ask()
        {
            using var helper = Start();
            for (int i; (i = Interlocked.Increment(ref next)) < asked.Length;)
            {
                helper.StandardInput.WriteLine($"{life.Method.DeclaringType} {life.Method.Name} {asked[i].Shark} {asked[i].Seed}");
                told[i] = JsonSerializer.Deserialize<T>(helper.StandardOutput.ReadLine() ?? throw new("A life has failed"), Format)!;
            }
            helper.StandardInput.Close();   // which ends it
        }
    }

    /// <summary>Answers until nobody asks any more.</summary>
    public static void Help()
    {
        while (Console.ReadLine()?.Split(' ') is [var type, var name, var shark, var seed])
        {
            var life = Type.GetType(type)!.GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;
            Console.WriteLine(JsonSerializer.Serialize(life.Invoke(null, [Enum.Parse<SharkType>(shark), int.Parse(seed)]), life.ReturnType, Format));
        }
    }

    static Process Start() => Process.Start(new ProcessStartInfo("dotnet", [typeof(SideBySide).Assembly.Location, Helper])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;
}
