/*
 * Answers two questions about a type and one about a value: whether the type is an engine object
 * or component, whether it inherits the engine's operators, and whether the value comes from a
 * member marked as living. In looks up four symbols by full name and gives an instance when all
 * four are found, so the other methods never meet a missing one. Comparisons go through Same,
 * which compares symbols and not names.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Operations;

namespace Keel.Analyzers;

/// <summary>Knows which types are objects or components of the engine.</summary>
sealed class EngineTypes
{
    readonly INamedTypeSymbol engineObject, component, living, perSession;

    EngineTypes(INamedTypeSymbol engineObject, INamedTypeSymbol component, INamedTypeSymbol living, INamedTypeSymbol perSession)
    {
        this.engineObject = engineObject;
        this.component = component;
        this.living = living;
        this.perSession = perSession;
    }

    /// <summary>Nothing for a project that can't see the engine.</summary>
    public static EngineTypes? In(Compilation compilation) =>
        compilation.GetTypeByMetadataName("Keel.EngineObject") is { } engineObject &&
        compilation.GetTypeByMetadataName("Keel.IComponent") is { } component &&
        compilation.GetTypeByMetadataName("Keel.LivingAttribute") is { } living &&
        compilation.GetTypeByMetadataName("Keel.PerSessionAttribute") is { } perSession
            ? new EngineTypes(engineObject, component, living, perSession) : null;

    /// <summary>
    /// A type parameter counts through its constraints: T : IComponent is included, a bare T is
    /// not.
    /// </summary>
    public bool Includes(ITypeSymbol type) => HasOperators(type) || type switch
    {
        ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(Includes),
        _ => Same(type, component) || type.AllInterfaces.Any(one => Same(one, component)),
    };

    /// <summary>Its `==` and `!=` know about destruction.</summary>
    public bool HasOperators(ITypeSymbol type)
    {
        if (type is ITypeParameterSymbol parameter) return parameter.ConstraintTypes.Any(HasOperators);
        // Starts at the type itself, so the engine's base class counts, too. An interface has no
        // base type and ends in false.
        for (var at = type; at is not null; at = at.BaseType)
            if (Same(at, engineObject)) return true;
        return false;
    }

    /// <summary>Comes from a member that gives nothing destroyed.</summary>
    public bool IsLiving(IOperation? value) => value switch
    {
        IInvocationOperation call => IsMarked(call.TargetMethod.OriginalDefinition),
        IPropertyReferenceOperation property => IsMarked(property.Property.OriginalDefinition),
        IConditionalAccessOperation access => IsLiving(access.WhenNotNull),
        IConversionOperation { IsImplicit: true } conversion => IsLiving(conversion.Operand),
        _ => false,
    };

    /// <summary>
    /// Looks at the attributes written on the member itself; callers pass the original definition,
    /// so a constructed generic member is judged by its declaration.
    /// </summary>
    bool IsMarked(ISymbol member) => member.GetAttributes().Any(one => one.AttributeClass is { } mark && (Same(mark, living) || Same(mark, perSession)));

    static bool Same(ISymbol a, ISymbol b) => SymbolEqualityComparer.Default.Equals(a, b);
}
