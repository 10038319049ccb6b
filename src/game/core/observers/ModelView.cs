namespace Brinefang;

/// <summary>Data that knows the view attached to it, and where to load one.</summary>
public interface IModel<T> where T : IModel<T>
{
    MonoView<T>? View { get; set; }
    string ViewResourcePath { get; }
}

public abstract class Model<T> : IModel<T> where T : Model<T>
{
    protected string viewResourcePath = "";

    public MonoView<T>? View { get; set; }
    public string ViewResourcePath => viewResourcePath;
}

public abstract class MonoModel<T> : Component, IModel<T> where T : MonoModel<T>
{
    public string viewResourcePath = "";

    public MonoView<T>? View { get; set; }
    public string ViewResourcePath => viewResourcePath;
}

/// <summary>Presents one thing at a time; it stops watching when it goes.</summary>
public abstract class MonoObserver<T> : Component
{
    T? m_model;

    /// <summary>Setting it ends the watch over the old one.</summary>
    public T? Model
    {
        get => m_model;
        set
        {
            if (m_model is not null) Detach(m_model);
            m_model = value;
            if (value is not null) Attach(value);
        }
    }

    protected virtual void StartObserving(T subject) { }
    protected virtual void StopObserving(T subject) { }

    private protected virtual void Attach(T model) => StartObserving(model);
    private protected virtual void Detach(T model) => StopObserving(model);

    protected override void OnDestroy() => Model = default;
}

/// <summary>An observer that its model knows.</summary>
public abstract class MonoView<T> : MonoObserver<T> where T : IModel<T>
{
    private protected override void Attach(T model)
    {
        model.View = this;
        base.Attach(model);
    }

    private protected override void Detach(T model)
    {
        model.View = null;
        base.Detach(model);
    }
}
