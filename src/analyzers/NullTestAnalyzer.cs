/*
 * Reports null tests that look at the bare reference of an engine object or component. Initialize
 * looks up the engine's types once per compilation and registers Check for the kinds of operation
 * that can hide such a test. Check sorts out which operand or input is tested and hands its type
 * to the local Report, which drops types outside the engine and values that come from living
 * members. Tested and Above find that value, climbing from a pattern to the question it belongs
 * to.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Keel.Analyzers;

/// <summary>
/// A destroyed engine object counts as absent, but only the operators of its own class know. Everything in the language that
/// tests the bare reference is an error on it. A pattern that asks for a narrower class is a question about the class, and allowed;
/// so is every test right behind a member that is marked as living.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class NullTestAnalyzer : DiagnosticAnalyzer
{
    /// <summary>
    /// The message takes what made the test, the name of the tested type, and the code to write
    /// instead, in this order; Report fills them.
    /// </summary>
    static readonly DiagnosticDescriptor Rule = new("KEEL001", "Plain null test on an engine object",
        "{0} does not notice that '{1}' was destroyed; write {2}", "Keel", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        // Operations may be checked on several threads at once, so Check must stay free of shared
        // state that changes. It gets by with its arguments.
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            // A project that can't see the engine registers no action at all and pays nothing for
            // the rule.
            if (EngineTypes.In(start.Compilation) is { } types)
                start.RegisterOperationAction(operation => Check(operation, types),
                    OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment, OperationKind.Binary,
                    OperationKind.IsType, OperationKind.ConstantPattern, OperationKind.RecursivePattern,
                    OperationKind.DeclarationPattern, OperationKind.TypePattern);
        });
    }

    static void Check(OperationAnalysisContext context, EngineTypes types)
    {
        switch (context.Operation)
        {
            case IConditionalAccessOperation access:
                Report(access.Operation.Type, "'?.'", "'if (x) x.Call()' or 'x ? x.Value : other'");
                break;
            case ICoalesceOperation coalesce:
                Report(coalesce.Value.Type, "'??'", "'x ? x : other'");
                break;
            case ICoalesceAssignmentOperation assignment:
                Report(assignment.Target.Type, "'??='", "'if (x == null) x = other'");
                break;
            // OperatorMethod is null where the language compares bare references. With the
            // engine's own == it names that method, and the comparison passes.
            case IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals, OperatorMethod: null } comparison:
                // Null may stand on either side. In null == null the left side has no type, and
                // Report returns at once.
                if (IsNull(comparison.RightOperand)) Report(TypeBehind(comparison.LeftOperand), "This comparison", "'x == null'");
                else if (IsNull(comparison.LeftOperand)) Report(TypeBehind(comparison.RightOperand), "This comparison", "'x == null'");
                break;
            // With a variable of type Shark, 'x is Shark' or a test for its base class can fail
            // for null alone and is reported. A test for a class derived from Shark asks something
            // real and passes.
            case IIsTypeOperation test when IsOnlyNullTest(test.ValueOperand.Type, test.TypeOperand):
                Report(test.ValueOperand.Type, "'is'", "'if (x)'");
                break;
            // Also catches 'is not null' and a null arm of a switch, since the constant pattern
            // lies inside both.
            case IConstantPatternOperation pattern when IsNull(pattern.Value):
                Report(pattern.InputType, "'null' in a pattern", "'x == null' or 'x != null'");
                break;
            // A pattern without a type matches its input type, so { Name: "a" } is reported just
            // like { }: both begin with a test for null.
            case IRecursivePatternOperation pattern when IsOnlyNullTest(pattern.InputType, pattern.MatchedType):
                Report(pattern.InputType, "'{ }'", "'if (x)'");
                break;
            // MatchesNull is true for 'var y', which accepts null and so tests nothing.
            case IDeclarationPatternOperation { MatchesNull: false } pattern when IsOnlyNullTest(pattern.InputType, pattern.MatchedType):
                Report(pattern.InputType, "'is'", "'if (x)'");
                break;
            case ITypePatternOperation pattern when IsOnlyNullTest(pattern.InputType, pattern.MatchedType):
                Report(pattern.InputType, "'is'", "'if (x)'");
                break;
        }

        void Report(ITypeSymbol? type, string what, string instead)
        {
            if (type is null || !types.Includes(type) || types.IsLiving(Tested(context.Operation))) return;
            // A component known by its interface has no operators to recommend, so the advice of
            // the caller is replaced.
            if (!types.HasOperators(type)) instead = "'Alive(x)', because this type has no '==' of its own";
            context.ReportDiagnostic(Diagnostic.Create(Rule, context.Operation.Syntax.GetLocation(), what, type.Name, instead));
        }

        // An implicit conversion, identity included, means that each value except null fits the
        // target; a narrower class needs an explicit one.
        bool IsOnlyNullTest(ITypeSymbol? from, ITypeSymbol? to) =>
            from is not null && context.Compilation.ClassifyCommonConversion(from, to!) is { IsImplicit: true };
    }

    /// <summary>The value that an operation asks about; a pattern stands some way below its question.</summary>
    static IOperation? Tested(IOperation operation) => operation switch
    {
        IConditionalAccessOperation access => access.Operation,
        ICoalesceOperation coalesce => coalesce.Value,
        IIsPatternOperation question => question.Value,
        IIsTypeOperation question => question.ValueOperand,
        IPatternOperation => Above(operation),
        _ => null,
    };

    /// <summary>
    /// Climbs through not, and, or until it reaches the 'is': for 'x is not null' from the constant
    /// to the negation to the question, whose value is x. Under a switch arm or a property pattern
    /// it ends in null, which IsLiving answers with false, so the test is reported.
    /// </summary>
    static IOperation? Above(IOperation pattern) =>
        pattern.Parent is IIsPatternOperation or INegatedPatternOperation or IBinaryPatternOperation ? Tested(pattern.Parent) : null;

    /// <summary>
    /// Asks for the constant value and not for the literal, so a null inside a conversion counts as
    /// well.
    /// </summary>
    static bool IsNull(IOperation value) => value.ConstantValue is { HasValue: true, Value: null };

    /// <summary>Comparing an interface converts it to `object` unasked; a written cast is deliberate.</summary>
    static ITypeSymbol? TypeBehind(IOperation operand) =>
        operand is IConversionOperation { IsImplicit: true } conversion ? TypeBehind(conversion.Operand) : operand.Type;
}
