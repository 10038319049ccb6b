using Microsoft.CodeAnalysis;

namespace Keel.Analyzers;

/// <summary>Knows which types are objects or components of the engine.</summary>
sealed class EngineTypes
{
    readonly INamedTypeSymbol engineObject, component;

    EngineTypes(INamedTypeSymbol engineObject, INamedTypeSymbol component)
    {
        this.engineObject = engineObject;
        this.component = component;
    }

    /// <summary>Nothing for a project that can't see the engine.</summary>
    public static EngineTypes? In(Compilation compilation) =>
        compilation.GetTypeByMetadataName("Keel.EngineObject") is { } engineObject &&
        compilation.GetTypeByMetadataName("Keel.IComponent") is { } component ? new EngineTypes(engineObject, component) : null;

    public bool Includes(ITypeSymbol type) => HasOperators(type) || type switch
    {
        ITypeParameterSymbol parameter => parameter.ConstraintTypes.Any(Includes),
        _ => Same(type, component) || type.AllInterfaces.Any(one => Same(one, component)),
    };

    /// <summary>Its `==` and `!=` know about destruction.</summary>
    public bool HasOperators(ITypeSymbol type)
    {
        if (type is ITypeParameterSymbol parameter) return parameter.ConstraintTypes.Any(HasOperators);
        for (var at = type; at is not null; at = at.BaseType)
            if (Same(at, engineObject)) return true;
        return false;
    }

    static bool Same(ISymbol a, ISymbol b) => SymbolEqualityComparer.Default.Equals(a, b);
}
