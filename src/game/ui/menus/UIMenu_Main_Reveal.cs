using System.Collections;

namespace Brinefang;

/// <summary>Presents a shark that has just become available: the view swims there, and a secret one comes out of the dark.</summary>
public class UIMenu_Main_Reveal : Component
{
    const float SecondsBefore = 0.5f, SecondsOfJoy = 1, SecondsOnTheWay = 0.6f;

    static SharkStats Sharks => King._Instance._SharkStats;

    /// <summary>When the menu opens; a second one waits for the next time.</summary>
    public bool UnlockPendingShark(SharkType shown)
    {
        var shark = SharkStats.basicTypes.FirstOrDefault(CheckUnlockedSecretShark, SharkType.none);
        if (shark != SharkType.none) Present(shark, SecondsBefore);
        else if (NextAfterFullGrown(Sharks.GetStats(shown)) is not SharkType.none and var next)
        {
            Get<UIMenu_Main>()!.ThrowConfetti();
            King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_level_up, Vector3.Zero);
            Present(next, SecondsOfJoy);
        }
        else return false;
        return true;
    }

    /// <summary>An offer shows a secret shark before its turn.</summary>
    public void Discover(SharkType shark)
    {
        SharksCarouselManager.Instance!.GetMenuShark(shark).RefreshSiluette();
        ref var isKnown = ref SharkDiscountsManager.Instance.SharkOffersAlreadyDiscovered[SharkStats.GetBasicIndex(shark)];
        if (!isKnown) Get<UIMenu_Main>()!.ThrowConfetti();
        isKnown = true;
    }

    /// <summary>The player has seen its outline, and may now see all of it.</summary>
    public static bool CheckUnlockedSecretShark(SharkType shark) =>
        Sharks.GetStats(shark) is { isSecretShark: true, m_lastVisibility: SecretSharkVisibility.siluette } &&
            Sharks.Unlocks.GetSharkVisibility(shark) == SecretSharkVisibility.shark;

    static SharkType NextAfterFullGrown(SharkStats.Stats shown)
    {
        if (shown.m_progress.growth < 1 || !SharkUnlocks.canUnlockBuyNextShark(shown.m_progress)) return SharkType.none;
        var next = Sharks.Unlocks.GetNextBasicSharkType(shown.sharkType);
        return next != SharkType.none && Sharks.GetStats(next).m_progress is { playLocked: true, hasBeenUnlocked: true } ? next : SharkType.none;
    }

    /// <summary>No button answers meanwhile.</summary>
    public void Present(SharkType shark, float secondsBefore = 0) => Run(Show(shark, secondsBefore));

    IEnumerator Show(SharkType shark, float secondsBefore)
    {
        var menu = Get<UIMenu_Main>()!;
        using var busy = menu.Busy.Take();
        yield return Wait.Seconds(secondsBefore);
        if (secondsBefore > 0 && PopupManager.Instance.IsPopupOpen) yield break;   // it waits for a visit on which it can be seen
        SharksCarouselManager.Instance!.ScrollToShark(shark);
        yield return Wait.Seconds(SecondsOnTheWay);
        Sharks.GetStats(shark).m_lastVisibility = SecretSharkVisibility.shark;
        Sharks.GetStats(shark).m_progress.hasBeenUnlocked = false;
        King.SaveGame(uploadToCloudNOW: false);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_BuyShark, Vector3.Zero);
        menu.Celebrate(shark);
    }
}
