using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Keel;

/// <summary>
/// Finds members by their attribute, in the tables of its assembly. Looking through
/// all types would keep megabytes about members that nobody asked for.
/// </summary>
public static class Marked
{
    /// <summary>The methods that carry it; for a property the one that reads it.</summary>
    public static unsafe IReadOnlyList<MethodInfo> Methods<T>() where T : Attribute
    {
        var found = new List<MethodInfo>();
        if (!typeof(T).Assembly.TryGetRawMetadata(out var start, out var length)) return found;
        var tables = new MetadataReader(start, length);
        foreach (var handle in tables.CustomAttributes)
        {
            var mark = tables.GetCustomAttribute(handle);
            if (mark.Constructor.Kind != HandleKind.MethodDefinition) continue;   // of another assembly
            var type = tables.GetMethodDefinition((MethodDefinitionHandle)mark.Constructor).GetDeclaringType();
            if (MetadataTokens.GetToken(type) != typeof(T).MetadataToken) continue;
            var member = mark.Parent.Kind == HandleKind.PropertyDefinition
                ? tables.GetPropertyDefinition((PropertyDefinitionHandle)mark.Parent).GetAccessors().Getter : mark.Parent;
            found.Add((MethodInfo)typeof(T).Module.ResolveMethod(MetadataTokens.GetToken(member))!);
        }
        return found;
    }
}
