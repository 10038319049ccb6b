namespace Brinefang;

/// <summary>Scores one run for the current live event.</summary>
[Pending("scores nothing")]
public partial class LiveEventSession
{
    public Subject<bool> active { get; } = new(false);

    /// <summary>Seconds.</summary>
    public float m_activeTime;

    public void AddGenericEvent(string key, int count) { }
    public void EatEnemy(TypeAttributes attrib) { }
    public void ResetEnemeyMinTimeEnvet(TypeAttributes.TypeID type) { }
    public void AddEnemyTimeMin(float dt, TypeAttributes.TypeID type) { }
    public void EndEnemyMinTimeEvent(TypeAttributes.TypeID type) { }
}
