/*
 * Keeps the shark's consumable items and spends them one at a time, with a model on the shark to
 * show each use. Recognise stores the models and Pack looks up the items; Pack can hide only
 * models stored before it runs. UseFlakJacket and TakeAntidote lower a quantity and start a timer,
 * which Tick then plays out as a blinking jacket or a syringe that shrinks away.
 */
namespace Brinefang;

/// <summary>What the shark has with it and uses up: flak jackets and antidotes, and what shows them.</summary>
public sealed class Supplies(Player shark)
{
    const float FlashRate = 10;        // a second

    SceneObject? m_objFlakJacket, m_objSyringe;
    Inventory.Item? m_itemFlakJacket, m_itemAntidote, m_itemCrabFork;
    float m_syringeVisibleTimer, m_syringeScale;
    Vector3 m_syringeSize;
    float m_flakFlashingTimer, m_flakFlashPhase;

    internal void Recognise(Accessory accessory)
    {
        // The scale found here is kept as full size, since ShowSyringe overwrites the object's own
        // scale while it shrinks.
        if (accessory.m_isAntidoteSyringe) (m_objSyringe, m_syringeSize) = (accessory.Object, accessory.Transform.LocalScale);
        if (accessory.m_isFlakJacket) m_objFlakJacket = accessory.Object;
    }

    /// <summary>Events and novelty sharks do without protection.</summary>
    internal void Pack()
    {
        var isFair = FlowManager.IsEventRun || SharkStats.IsNoveltyShark(shark.SharkType);
        var inventory = App.ms_InventoryManager.TheInventory;
        // A null item counts as none in every later check, so event runs and novelty sharks need
        // no further test.
        m_itemFlakJacket = isFair ? null : inventory.FindItemByName("Flak Jacket");
        m_itemAntidote = isFair ? null : inventory.FindItemByName("Antidote");
        m_itemCrabFork = inventory.FindItemByName("Crab Fork");
        if (m_objSyringe) m_objSyringe.SetActive(false);
        if (m_objFlakJacket && m_itemFlakJacket is null) m_objFlakJacket.SetActive(false);
    }

    public bool HasFlakJacket() => !shark.Bite.isTorpedoEater && m_itemFlakJacket is { m_quantity: > 0 };

    /// <summary>
    /// An equipable fork is looked up under the shark's own type; any other uses flag 0 for all
    /// sharks.
    /// </summary>
    public bool HasCrabFork() => m_itemCrabFork is { } fork && fork.m_isEquipped[fork.m_shopItem.IsEquipable ? (int)shark.SharkType : 0];

    /// <summary>It takes an explosion for the shark.</summary>
    public void UseFlakJacket()
    {
        if (shark.isDead || shark.Wounds.isInvincible || shark.GoldRush.IsGoldRush || m_itemFlakJacket is not { m_quantity: > 0 } jacket) return;
        jacket.m_quantity--;
        Signals.Show(Localization.Format("INGAME_USED_FLAK_PROTECTION", jacket.m_quantity));
        VelkAnalytics.ReportConsumableUsed("FlakJacket");
        m_flakFlashingTimer = 1;
    }

    /// <summary>False when there is none.</summary>
    internal bool TakeAntidote()
    {
        if (m_itemAntidote is not { m_quantity: > 0 } antidote) return false;
        antidote.m_quantity--;
        shark.Ailments.StopPoisoning(invincible: true);
        Signals.Show(Localization.Format("INGAME_USED_ANTIDOTE", antidote.m_quantity));
        VelkAnalytics.ReportConsumableUsed("Antidote");
        m_syringeVisibleTimer = 2;
        Signals.PlayAt(shark.position, SoundPlayer.SoundEffect.sfx_AntidotePowerUp);
        return true;
    }

    internal void Tick()
    {
        if (m_objSyringe) ShowSyringe(m_objSyringe);
        if (m_objFlakJacket && m_flakFlashingTimer > 0 && !shark.isDead) Flash(m_objFlakJacket);
    }

    /// <summary>The syringe sticks in the shark for a while, then shrinks away.</summary>
    void ShowSyringe(SceneObject syringe)
    {
        if (m_syringeVisibleTimer > 0 && !syringe.ActiveSelf)
        {
            m_syringeScale = 1;
            syringe.SetActive(true);
            if (syringe.GetInChildren<Animation>() is { } show) show.Play(show.FirstClip);
        }
        if (!syringe.ActiveSelf) return;
        m_syringeVisibleTimer = MathF.Max(m_syringeVisibleTimer - Clock.Delta, 0);
        // Shrinking waits for the timer: after 2 seconds the scale falls by 6 a second, so from 1
        // it is gone in about a sixth of a second.
        if (m_syringeVisibleTimer == 0) m_syringeScale = MathF.Max(m_syringeScale - 6 * Clock.Delta, 0);
        syringe.Transform.LocalScale = m_syringeSize * m_syringeScale;
        syringe.SetActive(m_syringeScale > 0);
    }

    /// <summary>After a use the jacket blinks, and stays if there is another one.</summary>
    void Flash(SceneObject jacket)
    {
        // The phase climbs by 10 a second and restarts past 1, so a blink lasts about 0.1 seconds,
        // with the jacket shown in its second half.
        m_flakFlashPhase += Clock.Delta * FlashRate;
        if (m_flakFlashPhase > 1) m_flakFlashPhase = 0;
        var isOver = Util.SubClamp(ref m_flakFlashingTimer, Clock.Delta, 0);
        // Once the time is up the phase no longer decides: the jacket stays visible only if one is
        // left.
        jacket.SetActive(isOver ? m_itemFlakJacket is { m_quantity: > 0 } : m_flakFlashPhase > 0.5f);
    }
}
