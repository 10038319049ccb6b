using System.Reflection;

namespace Keel;

/// <summary>
/// A call that authored data wires by name: "OnButton_Play" for the nearest component upwards that has this method,
/// "Menu/Shop.OnClose" for one on a certain object. A copy of the tree calls its own components.
/// </summary>
public sealed class Handler : HandlerBase
{
    Action? call;

    public void Call()
    {
        if (Target) (call ??= Bind<Action>()).Invoke();
    }
}

/// <summary>The same for a call that brings a value; the method may take it or do without.</summary>
public sealed class Handler<T> : HandlerBase
{
    Action<T>? call;

    public void Call(T value)
    {
        if (Target) (call ??= method!.GetParameters().Length == 1 ? Bind<Action<T>>() : Without(Bind<Action>())).Invoke(value);

        static Action<T> Without(Action action) => _ => action();
    }
}

public abstract class HandlerBase
{
    private protected MethodInfo? method;

    /// <summary>Whose method is called; nobody's once it is destroyed.</summary>
    public Component? Target { get; private set; }

    private protected D Bind<D>() where D : Delegate => method!.CreateDelegate<D>(Target);

    /// <summary>Looks for the method; false when the component has none that fits.</summary>
    internal bool TryBind(Component target, string name)
    {
        for (var type = target.GetType(); type is not null && method is null; type = type.BaseType)
            method = type.GetMember(name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Cast<MethodInfo>().FirstOrDefault(Fits);   // without a name the runtime would keep a record of every method there is
        if (method is not null) Target = target;
        return method is not null;
    }

    bool Fits(MethodInfo candidate)
    {
        var takes = candidate.GetParameters();
        return candidate.ReturnType == typeof(void) &&
            (takes.Length == 0 || (takes.Length == 1 && GetType().GenericTypeArguments is [var brings] && takes[0].ParameterType == brings));
    }
}
