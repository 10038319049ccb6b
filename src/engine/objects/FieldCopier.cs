using System.Reflection;
using System.Reflection.Emit;

namespace Keel;

/// <summary>
/// Makes `to.X = from.X` for each member of a class, with a copy of the value where it needs one. Classes that are copied often
/// get a compiled method; for the many others that would take longer than it saves.
/// </summary>
sealed class FieldCopier(Type type, IEnumerable<MemberInfo> members)
{
    const int Seldom = 20;   // copies

    readonly MemberInfo[] members = [.. members];
    Action<object, object>? compiled;
    int copies;

    public void TakeOver(object from, object to)
    {
        if (compiled is null && copies++ == Seldom) compiled = Compile();
        if (compiled is not null) { compiled(from, to); return; }
        foreach (var member in members)
            if (member is FieldInfo field) field.SetValue(to, ValueCopier.Copy(field.GetValue(from)));
            else ((PropertyInfo)member).SetValue(to, ValueCopier.Copy(((PropertyInfo)member).GetValue(from)));
    }

    Action<object, object> Compile()
    {
        Type[] takes = [typeof(object), typeof(object)];
        var method = new DynamicMethod($"Copy {type.Name}", null, takes, typeof(FieldCopier), skipVisibility: true);
        var code = method.GetILGenerator();
        var unwrap = type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass;
        foreach (var member in members)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(unwrap, type);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(unwrap, type);
            if (member is FieldInfo read) code.Emit(OpCodes.Ldfld, read);
            else code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).GetMethod!);
            if (ValueCopier.MethodFor(AuthoredMembers.TypeOf(member)) is { } copy) code.Emit(OpCodes.Call, copy);
            if (member is FieldInfo written) code.Emit(OpCodes.Stfld, written);
            else code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).SetMethod!);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();
    }
}
