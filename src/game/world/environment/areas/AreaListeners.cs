/*
 * Switches objects on or off with each change of area. The base class handles the event and sets
 * the object's active state from IsAtHomeIn, which the subclasses answer by comparing with one
 * area or searching a list.
 */
namespace Brinefang;

/// <summary>Base of things that are only there in some areas. They keep listening while they are switched off.</summary>
public abstract class AreaListener : Component
{
    protected abstract bool IsAtHomeIn(AreaTransitionManager.Area area);

    protected override void OnStart() => AreaTransitionManager.AreaChanged += HandleCurrentAreaChanged;
    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= HandleCurrentAreaChanged;

    void HandleCurrentAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change) =>
        Object.SetActive(IsAtHomeIn(change.NewValue));
}

public sealed class AreaTransitionListener : AreaListener
{
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;

    protected override bool IsAtHomeIn(AreaTransitionManager.Area area) => area == m_area;
}

public sealed class AreasTransitionListener : AreaListener
{
    public AreaTransitionManager.Area[] m_enabledAreas = [];

    /// <summary>
    /// An empty list matches no area, so any change then switches the object off.
    /// </summary>
    protected override bool IsAtHomeIn(AreaTransitionManager.Area area) => m_enabledAreas.Contains(area);
}
