using System.Collections;

namespace Brinefang;

/// <summary>A chest on the sea floor that opens once a day and holds the day's reward.</summary>
public sealed partial class TreasureChest : Component
{
    const string Open = "open";
    const float SecondsUntilReward = 0.5f, SecondsUntilClosed = 0.5f;
    static readonly Vector3 View = new(0, 1, -13);   // of the camera, from the chest

    Animation m_animation = null!;
    SceneObject m_particles = null!;

    /// <summary>The chest of this run.</summary>
    [Living]
    [PerSession] public static partial TreasureChest? m_Instance { get; private set; }

    public bool WasOpened { get; private set; }

    static Player Shark => GameLogic.ms_player;
    SceneObject Surroundings => Object.Parent!;

    protected override void OnStart()
    {
        m_animation = GetInChildren<Animation>()!;
        m_particles = Surroundings.Child("sparkles")!;
        m_particles.SetActive(false);
        m_Instance = this;
    }

    /// <summary>Called as long as the shark is near. One that a gate takes away would leave the camera here.</summary>
    public void TryOpenChest()
    {
        if (WasOpened || Shark.Holds.Carried.IsOn || !DailyRewardManager.Instance.IsDue) return;
        WasOpened = true;
        InitialiseParticles();
        foreach (var coin in m_particles.GetAllInChildren<RixFloatMove>()) coin.setTargetPosition(Shark.position);
        Shark.Holds.Still.Take(this);
        Shark.Holds.Invulnerable.Take(this);   // the camera looks at the chest, and who comes isn't seen
        m_animation.Play(Open);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_TreasureChestOpening);
        GameLogic.ms_gameCamera.OverrideDesiredPosition = Transform.Position + View;
        Sparkle(true);
        Delay(m_animation[Open]!.Length + SecondsUntilReward, FinishedOpenChest);
    }

    public void InitialiseParticles() => m_particles.SetActive(true);

    void Sparkle(bool on)
    {
        foreach (var sparks in Surroundings.GetAllInChildren<ParticleSystem>())
        {
            sparks.Emission = on;
            if (on) sparks.Play();
            else sparks.Stop();
        }
    }

    /// <summary>The shark is free again in the end, whether there was a reward or not.</summary>
    void FinishedOpenChest()
    {
        var rewards = DailyRewardManager.Instance;
        var popup = rewards.IsDue ? PopupManager.Instance.GetPopup<Popup_DailyReward>(PopupManager.EPopupType.DailyReward) : null;
        if (rewards.IsDue)
            rewards.GiveRewardAndIncreaseCycle(rewards.CalcDayToReward(), DailyRewardManager.EDailyRewardOrigin.IngameChest, null, isDoubleReward: false);
        if (!popup)
        {
            CloseChest();
            return;
        }
        popup.Setup();
        popup.ShowPopup(_ => CloseChest());
        App.AddToPauseStack(popup.Object);
    }

    public void CloseChest() => Run(Close());

    IEnumerator Close()
    {
        yield return Wait.Seconds(SecondsUntilClosed);
        Shark.Holds.Still.Release(this);
        Shark.Holds.Invulnerable.Release(this);
        Shark.Steering.ResetVelocity();
        m_animation[Open]!.Speed = -1;
        m_animation.Play(Open);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_TreasureChestClosing);
        GameLogic.ms_gameCamera.OverrideDesiredPosition = null;
        Sparkle(false);
    }
}
