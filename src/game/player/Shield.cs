/*
 * Shows one bubble around the shark for three uses: the timed moon shield, a shield switched on
 * until further notice, and short flashes when harm is blocked. MakeShield builds it once, in
 * Prepare or at first use, and the other methods do nothing if that fails. Tick runs down the moon
 * shield and the fire immunity kept in Ailments, and hides the bubble when neither the moon shield
 * nor a totem needs it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brinefang;

/// <summary>The bubble that shows which harm can't reach the shark.</summary>
public sealed class Shield(Player shark)
{
    const string Fiery = "FF8300FF", Moonlight = "9DFDFFFF";
    const float ShieldRoom = 1.5f;

    /// <summary>
    /// Null until MakeShield has succeeded, so use it only after that has returned true.
    /// </summary>
    ScreenTransitioner? m_fireShield;
    Transition? flash;
    float m_moonShieldTime;

    public bool MoonShieldActive => m_moonShieldTime > 0;
    public bool ExplosionImmunity => GameLogic.m_accessoryEffects.m_explosionImmunity || MoonShieldActive;
    public bool RoboMineImmunity => GameLogic.m_accessoryEffects.m_roboMineImmunity || MoonShieldActive;
    public bool ProjectileImmunity => GameLogic.m_accessoryEffects.m_projectileImmunity || MoonShieldActive;

    public void ActivateMoonShield()
    {
        // Set, not added: activating again with 4 seconds left gives 10, not 14.
        m_moonShieldTime = 10;
        EnableShield(true, Moonlight);
    }

    public void EnableShield(bool value) => EnableShield(value, value ? Fiery : "FF830000");

    /// <summary>Up until it is hidden again, whatever it blocks meanwhile.</summary>
    public void EnableShield(bool value, string color)
    {
        if (!MakeShield()) return;
        flash?.Interrupt();   // or its end would hide the shield
        if (value) m_fireShield.Show();
        else m_fireShield.Hide();
        Colour(m_fireShield, color);
    }

    /// <summary>Fire, an explosion or a shot was blocked.</summary>
    public void FlashFireShield()
    {
        // The cloak is switched off only if a flash really started; while the shield shows anyway,
        // it stays on.
        if (Flash(Fiery) && shark.Gear.CloakingDev is var cloak && cloak) cloak.DisableDevice();
    }

    /// <summary>A shock was blocked.</summary>
    public void FlashMoonShield() => Flash(Moonlight);

    /// <summary>False while the shield shows anyway.</summary>
    bool Flash(string color)
    {
        if (!MakeShield() || m_fireShield.Showing) return false;
        Colour(m_fireShield, color);
        flash = m_fireShield.GetShowTransition(false);
        // The hiding half takes the place of the showing half in the field, so EnableShield can
        // interrupt whichever is running.
        flash.Finished += (_, _) => (flash = m_fireShield.GetHideTransition(false)).Begin();
        flash.Begin();
        return true;
    }

    static void Colour(ScreenTransitioner shield, string color)
    {
        var colour = VelkUtilities.HexToColor(color);
        shield.Get<MeshRenderer>()!.Material.Values.Set("_Color", colour);
        if (shield.Get<TintScreenTransitioner>() is { } fading) fading.showColor = colour;   // or a flash would be white
    }

    /// <summary>Ready from the start where it will be needed.</summary>
    internal void Prepare()
    {
        if (shark.Ailments.FireImmunity || ExplosionImmunity || ProjectileImmunity || RoboMineImmunity) MakeShield();
    }

    /// <summary>Around the shark's capsule, moving with its neck.</summary>
    [MemberNotNullWhen(true, nameof(m_fireShield))]
    bool MakeShield()
    {
        if (m_fireShield) return true;
        var template = Content.Load<SceneObject>("GamePrefabs/Effects/Shield");
        // Without the template or a capsule there is nothing to fit, and a later call tries again.
        if (!template || shark.Get<CapsuleCollider>() is not { } body) return false;
        var shield = template.Instantiate(shark.Object);
        shield.Transform.LocalPosition = body.Centre;
        shield.Transform.LocalRotation = Maths.FromEuler(-90, -90, 0);
        // A capsule of radius 1 and height 4 gives a scale of (3, 6, 3).
        shield.Transform.LocalScale = new Vector3(2 * body.Radius, body.Height, 2 * body.Radius) * ShieldRoom;
        shark.FixChild(shield.Transform, shark.m_shakePointParentName);
        m_fireShield = shield.Get<ScreenTransitioner>()!;
        m_fireShield.Hide();
        return true;
    }

    internal void Tick()
    {
        // A single | runs both countdowns; with || the moon shield would lose no time in the frame
        // in which the totem ends.
        var ends = TotemEnds(shark.Ailments) | (MoonShieldActive && Util.SubClamp(ref m_moonShieldTime, Clock.Delta, 0));
        // If the totem ends while the moon shield has 3 seconds left, the bubble stays until those
        // are over too.
        if (ends && !MoonShieldActive && !shark.Ailments.FireImmunityFromTotem) EnableShield(false);
    }

    /// <summary>
    /// True just once, in the tick that brings the totem's time to 0, because the flag is cleared
    /// with it. Immunity from another source is counted down as well but gives false.
    /// </summary>
    static bool TotemEnds(Ailments ailments)
    {
        if (ailments.FireImmunityTime <= 0) return false;
        ailments.FireImmunityTime = MathF.Max(ailments.FireImmunityTime - Clock.Delta, 0);
        if (ailments.FireImmunityTime > 0 || !ailments.FireImmunityFromTotem) return false;
        ailments.FireImmunityFromTotem = false;
        return true;
    }
}
