namespace Brinefang;

/// <summary>A power of a shark that can be switched on, or fired and left to run to its end.</summary>
public class AbilityControl : Component
{
    public List<SceneObject> m_visualEffects = [], m_eyesEffects = [], m_skillEffects = [];

    /// <summary>It keeps the eyes of its shark glowing, whatever other powers do.</summary>
    public bool EyesEnabled { get; protected set; }

    /// <summary>Its shark shows its second skin as long as its eyes glow.</summary>
    public ChangeSkin? m_changeSkin;

    /// <summary>Size of the ultimate meter.</summary>
    public int m_maxFoodNeededToActivate = 100;

    public virtual bool AttacksPlayer { get; set; }
    public virtual bool SetAbility(bool turnOn) => false;
    public virtual void Clear() { }
    public virtual bool IsAbilityActive() => false;
    public virtual void OnActivateAbility() { }

    /// <summary>False while it would refuse.</summary>
    public virtual bool CanBeFired => true;

    /// <summary>The shark has died, come back, left the area or ended its run.</summary>
    public virtual void CutShort() => SetAbility(false);
    public virtual void OnPlayerDead() { }
    public virtual void OnPlayerCameBackToLife() { }

    public void EnableVisualEffect(bool value) => Enable(m_visualEffects, value);

    public void EnableEyesEffects(bool value)
    {
        Enable(m_eyesEffects, value);
        if (m_changeSkin) m_changeSkin.StartBlendTextures(inverse: !value);
    }

    public void EnablSpecialEffect(bool value) => Enable(m_skillEffects, value);

    internal static void Enable(List<SceneObject> effects, bool value)
    {
        foreach (var effect in effects)
        {
            effect.SetActive(value);
            if (effect.Get<ParticleSystem>() is not { } particles) continue;
            if (value) particles.Play();
            else particles.Stop();
        }
    }
}
