using System.Numerics;

namespace Keel;

/// <summary>How far a message goes from the object it is sent to.</summary>
public enum Reach { Self, Children, Parents, Tree }

/// <summary>A named thing in a scene: a pose, components that give it behaviour, and children that move with it.</summary>
public sealed class SceneObject : EngineObject
{
    internal readonly List<SceneObject> children = [];
    internal readonly List<Component> components = [];
    SceneObject? parent;
    bool activeSelf = true;

    /// <summary>The scene that it ends with, or the one of all that stays; none for templates.</summary>
    internal Scene? home;

    /// <summary>Makes an active object at the root of the current scene, or below another one.</summary>
    public SceneObject(string name = "Object", SceneObject? parent = null) : this(name, parent ? parent.IsTemplate : false)
    {
        if (parent) SetParent(parent, keepWorldPose: false);
        else World.AddRoot(this);
    }

    internal SceneObject(string name, bool template)
    {
        Name = name;
        life = template ? Life.Silent : Life.Created;
        Transform = new Transform(this);
        Active = !template;
    }

    public string Name { get; set; }
    public string Tag
    {
        get;
        set
        {
            if (field == value) return;
            var living = !IsTemplate && !Gone;
            if (living) Registry.LeaveTag(this);
            field = value;
            if (living) Registry.EnterTag(this);
        }
    } = "";

    /// <summary>0 to 31; see the two layer tables of `Physics`.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    /// <summary>The path of the template that this object was copied from; only the copy's root has it.</summary>
    public string? TemplatePath { get; internal set; }

    /// <summary>A loaded template: kept out of all scenes, without callbacks, there to be copied and written into.</summary>
    public bool IsTemplate => life == Life.Silent;

    /// <summary>The scene that it ends with; none for objects that stay.</summary>
    public Scene? Scene => World.Stays(this) ? null : home;

    [Living]
    public SceneObject? Parent => parent ? parent : null;
    public Parts<SceneObject> Children => new(children);
    public Parts<Component> Components => new(components);
    public SceneObject Root => parent ? parent.Root : this;

    /// <summary>Its own switch; see <see cref="Active"/>.</summary>
    public bool ActiveSelf => activeSelf;

    /// <summary>Switched on together with all its parents, and in a scene.</summary>
    public bool Active { get; internal set; }

    /// <summary>It stands in the UI: it has a rectangle, or something above it has.</summary>
    internal bool IsUi
    {
        get
        {
            for (SceneObject? at = this; at; at = at.parent)
                if (at.Transform.placement is not null) return true;
            return false;
        }
    }

    public void SetActive(bool active)
    {
        if (activeSelf == active || Gone) return;
        activeSelf = active;
        if (parent) parent.Transform.placement?.ChildrenChanged();
        if (!IsTemplate) Births.RefreshActive(this);
    }

    /// <summary>Without keeping the world pose, the local pose stays as it is.</summary>
    public void SetParent(SceneObject? newParent, bool keepWorldPose = true)
    {
        if (Gone) return;
        if (newParent && (newParent == this || newParent.IsBelow(this)))
        {
            Log.Error($"{Path} can't move below itself");
            return;
        }
        if (newParent && newParent.IsTemplate != IsTemplate)
        {
            Log.Error($"{Path} can't move to {newParent.Path}: one of them is a template, and templates are copied, not used");
            return;
        }
        var (position, rotation, scale) = (Transform.Position, Transform.Rotation, Transform.Scale);
        var old = parent;
        if (old) { old.children.Remove(this); World.ChildrenChanged(old); }
        else World.RemoveRoot(this);

        parent = newParent ? newParent : null;
        if (newParent)
        {
            newParent.children.Add(this);
            World.AdoptScene(this, newParent);
            World.ChildrenChanged(newParent);
        }
        else World.AddRoot(this);

        Transform.Changed();
        Transform.placement?.Rehung();
        Physics.Rehung(this);
        if (keepWorldPose)
        {
            Transform.SetPose(position, rotation);
            var outer = newParent ? newParent.Transform.Scale : Vector3.One;
            Transform.LocalScale = new Vector3(Part(scale.X, outer.X), Part(scale.Y, outer.Y), Part(scale.Z, outer.Z));
        }
        Births.RefreshActive(this);

        static float Part(float whole, float outer) => outer == 0 ? whole : whole / outer;
    }

    /// <summary>For trees that are not awake yet.</summary>
    internal void SetParentSilently(SceneObject newParent)
    {
        parent = newParent;
        newParent.children.Add(this);
        Transform.Changed();
        Transform.placement?.Rehung();
        newParent.Transform.placement?.ChildrenChanged();
    }

    /// <summary>Ends the parenthood over a silent tree's children.</summary>
    internal IReadOnlyList<SceneObject> ReleaseChildren()
    {
        var released = children.ToArray();
        foreach (var child in released) child.parent = null;
        children.Clear();
        return released;
    }

    /// <summary>Its scene ends. Whoever still remembers one of the objects must not keep all others in memory with it.</summary>
    internal void LetGo()
    {
        parent = null;
        children.Clear();
        components.Clear();
    }

    /// <summary>Place among the parent's children; later ones are drawn over earlier ones in the UI.</summary>
    public int SiblingIndex
    {
        get => parent ? parent.children.IndexOf(this) : 0;
        set
        {
            if (!parent) return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            World.ChildrenChanged(parent);
        }
    }

    /// <summary>Stays when another scene replaces this one. For roots.</summary>
    public void StayOnLoad() => World.Stay(Root);

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));
    public Component Add(Type type) => Births.AddComponent(this, type);
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() is { } found ? found : Add<T>();

    /// <summary>The first component of a class, base class or interface.</summary>
    [Living]
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Gone) return found;
        return null;
    }

    /// <summary>Searches this object first, then its children in tree order.</summary>
    [Living]
    public T? GetInChildren<T>(bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !activeSelf) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.GetInChildren<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>Searches this object first, then upwards.</summary>
    [Living]
    public T? GetInParents<T>(bool inactiveToo = false) where T : class
    {
        for (SceneObject? at = this; at; at = at.parent)
            if ((inactiveToo || at.activeSelf) && at.Get<T>() is { } found) return found;
        return null;
    }

    public List<T> GetAll<T>() where T : class
    {
        var found = new List<T>();
        GetAll(found);
        return found;
    }

    /// <summary>Appends to the caller's list.</summary>
    public void GetAll<T>(List<T> into) where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Gone) into.Add(found);
    }

    public List<T> GetAllInChildren<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        GetAllInChildren(found, inactiveToo);
        return found;
    }

    /// <summary>This object and everything below, in tree order, appended to the caller's list.</summary>
    public void GetAllInChildren<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        if (!inactiveToo && !activeSelf) return;
        GetAll(into);
        foreach (var child in children) child.GetAllInChildren(into, inactiveToo);
    }

    /// <summary>The first descendant (or this object) with exactly this name, depth first, inactive ones included.</summary>
    [Living]
    public SceneObject? Find(string name)
    {
        if (Gone) return null;
        if (Name == name) return this;
        foreach (var child in children)
            if (child.Find(name) is { } found) return found;
        return null;
    }

    /// <summary>The same among active objects.</summary>
    [Living]
    internal SceneObject? FindActive(string name)
    {
        if (!Active) return null;
        if (Name == name) return this;
        foreach (var child in children)
            if (child.FindActive(name) is { } found) return found;
        return null;
    }

    /// <summary>A child by name or by a path like "Body/Jaw"; inactive ones count unless told otherwise.</summary>
    [Living]
    public SceneObject? Child(ReadOnlySpan<char> path, bool inactiveToo = true)
    {
        var cut = path.IndexOf('/');
        var name = cut < 0 ? path : path[..cut];
        foreach (var child in children)
        {
            if (child.Gone || !(inactiveToo || child.Active) || !name.SequenceEqual(child.Name)) continue;
            if (cut < 0) return child;
            if (child.Child(path[(cut + 1)..], inactiveToo) is { } found) return found;   // else a namesake may have it
        }
        return null;
    }

    /// <summary>Calls every component that has the interface; nobody need answer.</summary>
    public void Send<T>(Action<T> call, Reach reach = Reach.Self) where T : class => Messages.Send(this, call, reach);

    /// <summary>Where it stands in the tree, for people who read the log.</summary>
    public string Path => parent ? $"{parent.Path}/{Name}" : Name;

    public bool IsBelow(SceneObject ancestor)
    {
        for (var at = parent; at; at = at.parent)
            if (ReferenceEquals(at, ancestor)) return true;
        return false;
    }

    public override string ToString() => Gone ? $"{Name} (destroyed)" : Path;
}
