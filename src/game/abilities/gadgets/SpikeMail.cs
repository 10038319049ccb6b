/*
 * Switches between hidden and out on one timer, and eases the scale towards whichever holds. While
 * in play it registers Repel with the shark's Wounds, which connects large attacks to UseMail;
 * OnDestroy takes it off again. On show it is only painted and then disabled, so it stays at its
 * full size.
 */
namespace Brinefang;

/// <summary>Comes out every now and then, and throws large attackers back while it is out.</summary>
public class SpikeMail : Component, IShownInMenu
{
    const float JoltTime = 0.5f, Growing = 8;   // scales a second

    public sealed class SpikeColorByShark
    {
        public SharkType sharkType;
        public Color skincolor;
    }

    public SpikeColorByShark[] m_spikeColors = [];
    public float m_maxActiveTime = 5, m_maxCoolDownTime = 7;   // seconds

    Vector3 size;
    float m_currentTime, shown;

    public bool m_using { get; private set; }
    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        // Painted before the test for a menu, so that the colour is right there too.
        Paint(GetMailColor());
        if (this.IsOnShow()) { Enabled = false; return; }
        size = Transform.LocalScale;
        Transform.LocalScale = Vector3.Zero;
        Shark.Wounds.Repellers.Add(Repel);
    }

    /// <summary>That of the skin that is worn with it, else of the shark.</summary>
    Color GetMailColor()
    {
        var wearer = GetInParents<AttachPointController>();
        if (wearer && wearer.GetAttachedSkin() is { } skin) return skin.m_skinColor;
        var shark = Get<Accessory>()!.m_wearer;
        // The first entry for the shark wins, and without one the mail is mid grey.
        return Array.Find(m_spikeColors, one => one.sharkType == shark)?.skincolor ?? new(0.5f, 0.5f, 0.5f);
    }

    void Paint(Color colour)
    {
        foreach (var model in GetAllInChildren<MeshRenderer>()) model.Material.Values.Set("_TintColor", colour);
    }

    protected override void OnDestroy()
    {
        if (Shark) Shark.Wounds.Repellers.Remove(Repel);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_currentTime += Clock.Delta;
        // m_using starts false, so by default the mail is hidden for 7 seconds, then out for 5,
        // and so on.
        if (m_currentTime >= (m_using ? m_maxActiveTime : m_maxCoolDownTime)) (m_using, m_currentTime) = (!m_using, 0);
        shown = Maths.MoveTowards(shown, m_using ? 1 : 0, Growing * Clock.Delta);
        Transform.LocalScale = size * shown;
    }

    /// <summary>
    /// Small attacks and those during a gold rush stop here and never reach UseMail.
    /// </summary>
    bool Repel(in Attack attack) => attack.IsLarge && !Shark.GoldRush.IsGoldRush && UseMail(attack.Attacker);

    /// <summary>True when the attacker was thrown back.</summary>
    public bool UseMail(SceneObject? attacker)
    {
        if (!m_using) return false;
        // The jolt is the attacker's own velocity reversed. The result doesn't depend on it: a
        // null attacker, or one that lacks either component, still yields true while the mail is
        // out.
        if (attacker && attacker.Get<MovementControl>() is { } movement && attacker.Get<Body>() is { } body) movement.ApplyJolt(-body.Velocity, JoltTime);
        return true;
    }
}
