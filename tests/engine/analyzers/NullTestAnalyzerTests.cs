/*
 * Runs NullTestAnalyzer over small snippets and checks which null tests it reports as KEEL001.
 * Each snippet is put into a method whose parameters cover the interesting static types: engine
 * classes, an interface, type parameters and a plain string. Check compiles that source in memory,
 * insists that it is valid C#, and then looks at the analyzer's findings alone.
 */
using Keel.Analyzers;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Keel.Tests;

public class NullTestAnalyzerTests
{
    /// <summary>
    /// The runtime's own list of assembly paths, which lets the snippets use whatever the test
    /// process itself can load.
    /// </summary>
    static readonly MetadataReference[] References =
        [.. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator).Select(file => MetadataReference.CreateFromFile(file))];

    /// <summary>
    /// Each snippet must give exactly one finding. A type pattern counts when the static type
    /// already guarantees the type, as in "shark is Component", for then null is all that it can
    /// rule out. The last snippet holds two patterns, but the one on a fresh result of Get is
    /// allowed, as the passing cases below show.
    /// </summary>
    [Theory]
    [InlineData("_ = shark?.Name;")]
    [InlineData("_ = shark ?? other;")]
    [InlineData("shark ??= other;")]
    [InlineData("_ = shark is null;")]
    [InlineData("_ = shark is not null;")]
    [InlineData("_ = shark is { };")]
    [InlineData("_ = shark is { Enabled: true };")]
    [InlineData("_ = shark is Shark;")]
    [InlineData("_ = shark is Component found;")]
    [InlineData("_ = shark is not Shark;")]
    [InlineData("_ = shark switch { null => 1, _ => 2 };")]
    [InlineData("switch (shark) { case null: break; }")]
    [InlineData("_ = (1, shark) is (1, null);")]
    [InlineData("_ = thing == null;")]
    [InlineData("_ = null != thing;")]
    [InlineData("_ = thing?.Object;")]
    [InlineData("_ = some == null;")]
    [InlineData("_ = some is null;")]
    [InlineData("_ = someThing == null;")]
    [InlineData("_ = shark!.Get<Shark>() is Shark found && kept is { };")]
    public Task Plain_null_tests_are_errors(string code) => Check(code, wrong: true);

    /// <summary>
    /// These differ from the wrong ones in small ways: "component is Shark" really narrows the
    /// type, a var pattern matches null too, and kin's type parameter is bound by the class Shark,
    /// while that of some is bound by an interface.
    /// </summary>
    [Theory]
    [InlineData("_ = shark == null || shark != other;")]
    [InlineData("if (shark) _ = shark.Name;")]
    [InlineData("_ = shark ? shark : other;")]
    [InlineData("_ = component is Shark { Enabled: true } found;")]
    [InlineData("_ = component switch { Shark => 1, _ => 2 };")]
    [InlineData("_ = shark is var found && found;")]
    [InlineData("_ = kin == null;")]
    [InlineData("_ = (object?)thing == null;")]
    [InlineData("_ = thing == someThing;")]
    [InlineData("_ = EngineObject.Alive(thing);")]
    [InlineData("_ = text?.Length ?? 0;")]
    [InlineData("_ = text is null;")]
    [InlineData("_ = shark.Get<Shark>() is { Enabled: true } found && found.Get<Shark>() is not null;")]
    [InlineData("if (shark!.Get<Shark>() is not { } found) return; _ = found.Name;")]
    [InlineData("_ = shark!.Get<Shark>()?.Name ?? (other.Object.Parent ?? other.Object).Name;")]
    public Task Other_tests_pass(string code) => Check(code, wrong: false);

    static async Task Check(string code, bool wrong)
    {
        // With two dollar signs single braces are plain text and only the doubled ones insert the
        // snippet.
        var source = $$"""
            #nullable enable
            using Keel;
            interface IThing : IComponent;
            class Shark : Component, IThing;
            class Place
            {
                void Method<T, U, V>(Shark? shark, Shark other, Component? component, IThing? thing, T? some, U? someThing, V? kin, Component? kept, string? text)
                    where T : class, IThing where U : class, IThing where V : Shark
                {
                    {{code}}
                }
            }
            """;
        var compilation = CSharpCompilation.Create("Sample", [CSharpSyntaxTree.ParseText(source, cancellationToken: Cancel)], References,
            new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary));
        // A snippet with a typing error could yield no finding and so pass as harmless; warnings
        // are let through.
        Assert.Empty(compilation.GetDiagnostics(Cancel).Where(one => one.Severity == DiagnosticSeverity.Error));

        var found = await compilation.WithAnalyzers([new NullTestAnalyzer()]).GetAnalyzerDiagnosticsAsync(Cancel);
        // Single also fails on two findings, so a snippet must not trip the analyzer twice.
        if (wrong) Assert.Equal("KEEL001", Assert.Single(found).Id);
        else Assert.Empty(found);
    }

    static CancellationToken Cancel => TestContext.Current.CancellationToken;
}
