/*
 * Decides from a tip's type whether its subject is present, by asking the manager or setting in
 * charge. OnEnable acts on the answer only with m_autoDisable set; otherwise a caller has to ask
 * ShouldDisableTip itself.
 */
namespace Brinefang;

/// <summary>Hides a tip about something that isn't there at present.</summary>
public sealed class TipDisabler : Component
{
    public enum TipType { General, CloudSave, Collectable, Xmas, SharkInvaders, GGJ, BattlePass }

    public TipType m_tipType;
    /// <summary>
    /// Read only for the Collectable type, where an empty name counts as a collectable that isn't
    /// active.
    /// </summary>
    public string m_collectableName = "";

    /// <summary>It hides itself, without a loading screen that asks.</summary>
    public bool m_autoDisable;

    protected override void OnEnable()
    {
        if (m_autoDisable && ShouldDisableTip()) Object.SetActive(false);
    }

    public bool ShouldDisableTip() => m_tipType switch
    {
        TipType.General => false,
        TipType.CloudSave => !King._PersistenceManager.IsCloudSaveActive,
        TipType.Collectable => m_collectableName == "" || !King._Instance._CollectablesManager.IsCollectableActive(m_collectableName),
        TipType.Xmas => !RemoteConfigManager.Instance.GetVariableBoolean("RemoteConfigSwitch.Xmas", false),
        TipType.SharkInvaders => !SharkInvadersManager.Instance.mEnabledInSettings,
        TipType.GGJ => !GGJManager.Instance.mIsGGJRun,
        TipType.BattlePass => !BattlePassManager.Instance.IsActive(),
        _ => Unknown(),
    };

    /// <summary>
    /// Reached only by a value outside the cases above; true hides the tip.
    /// </summary>
    bool Unknown()
    {
        VelkLogger.LogError($"ShouldDisableTip(..) Unknown TipType: {m_tipType} on {Name}. Disabling as precaution.");
        return true;
    }
}
