/*
 * Shows the balances of coins and gems, and lets gains fly to a counter as icons. It only
 * displays: the balances themselves are read from _SharkStats and never written here.
 * m_uICurrencyScript is whichever of the two bars is in use, and calls to it do nothing while
 * there is none. Flights draw on one pool of icons, made in OnCreate, and on a common limit. Each
 * takes its icons, bursts them apart, sends them to the target and calls back when the last has
 * landed.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Shows changes of coins and gems where the player looks: in the HUD of a run, else in the bar of the menus.</summary>
public partial class CurrencyManager : Component
{
    public enum ECurrencyType { Coins, Gems }

    public UICurrency m_uISimpleCurrencyScript = null!, m_uIMultpleCurrencyScript = null!;

    /// <summary>Absent before there is any UI.</summary>
    [PerSession] public static partial CurrencyManager Instance { get; private set; }

    /// <summary>The bar of the menus.</summary>
    public UICurrency? m_uICurrencyScript { get; private set; }

    public UICurrency? GetUICurrencyScript() => m_uICurrencyScript;

    protected override void OnCreate()
    {
        if (Instance) return;   // the root that it belongs to is about to go
        Instance = this;
        m_uICurrencyScript = m_uIMultpleCurrencyScript;
        // On weak devices the pool stays empty, so whatever starts a flight has to ask Flies
        // first.
        if (Flies) MakeIcons();
    }

    /// <summary>Without an animation.</summary>
    public void SetCurrency(int amount, ECurrencyType type)
    {
        if (!m_uICurrencyScript) return;
        if (type == ECurrencyType.Gems) m_uICurrencyScript.SetGems(amount);
        else m_uICurrencyScript.SetGold(amount);
    }

    /// <summary>An amount below 0 counts down.</summary>
    public void AddCurrency(int amount, ECurrencyType type)
    {
        // During a run without a HUD the bar counts instead; without either, nothing is shown.
        if (King._FlowManager.State == FlowManager.EState.InGame && UIHudManager.Instance)
        {
            if (type == ECurrencyType.Gems) UIHudManager.Instance.AddGems(amount);
            else UIHudManager.Instance.AddGold(amount);
        }
        else if (m_uICurrencyScript) m_uICurrencyScript.Count(amount, type);
    }

    public void InitializeUICurrency()
    {
        EnableUICurrency();
        ShowCurrencyBar();
    }

    public void ShowCurrencyBar()
    {
        if (!m_uICurrencyScript) return;
        m_uICurrencyScript.CurrencyInteractable(true);
        m_uICurrencyScript.ActivateCurrencyHud();
    }

    /// <summary>It stays in sight, because rewards fly there; only its buttons rest.</summary>
    public void FadeCurrencyBar()
    {
        if (m_uICurrencyScript) m_uICurrencyScript.CurrencyInteractable(false);
    }

    public void HideUICurrency() => Enable(false);
    public void EnableUICurrency() => Enable(true);
    /// <summary>
    /// Also false while there is no bar.
    /// </summary>
    public bool isUICurrencyEnabled() => m_uICurrencyScript && m_uICurrencyScript.Object.ActiveSelf;

    void Enable(bool value)
    {
        if (m_uICurrencyScript) m_uICurrencyScript.Object.SetActive(value);
    }

    public void CurrencyButtonsActive(bool value)
    {
        if (m_uICurrencyScript) m_uICurrencyScript.CurrencyButtonsActive(value);
    }

    public void OnButton_AddCurrency() => OpenStore(PopupManager.EIAPTab.Gems);
    public void OnButton_AddCurrencyCoins() => OpenStore(PopupManager.EIAPTab.Coins);

    static void OpenStore(PopupManager.EIAPTab tab)
    {
        if (MenuManager.Instance.GetCurrentMenu is { } menu && !menu.IsMenuTouchBlocked())
            PopupManager.Instance.Store.OpenIAPStore(tab, VelkAnalytics.EIAPStoreOrigin.MenuButton);
    }

    /// <summary>The simple bar or the one with everything.</summary>
    public void SetAbTestCurrency(int value)
    {
        // Read before hiding, or it would always be false. The old bar is hidden while it is still
        // the current one; the new one then gets both balances, as it wasn't told of earlier
        // changes, and is shown only if the old one was.
        var shown = isUICurrencyEnabled();
        HideUICurrency();
        m_uICurrencyScript = value != 0 ? m_uISimpleCurrencyScript : m_uIMultpleCurrencyScript;
        SetCurrency(King._Instance._SharkStats.Currency, ECurrencyType.Coins);
        SetCurrency(King._Instance._SharkStats.PremiumCurrency, ECurrencyType.Gems);
        Enable(shown);
    }

    /// <summary>
    /// The two belong together with MostIcons: 3 flights of 20 icons need 60. Raise one and the
    /// pool must grow with it.
    /// </summary>
    const int MAX_ANIMATIONS = 3, MAX_PARTICLES = 60;

    /// <summary>Above so much, the most icons fly.</summary>
    const int ManyCoins = 10000, ManyGems = 100, MostIcons = 20, FewCoins = 5;

    const float PauseAfterBurst = 0.5f;   // seconds

    public CurrencyParticle m_currencyPrefab = null!;

    /// <summary>Seconds, and canvas units.</summary>
    public Range m_explosionDuration = new(0.25f, 0.45f), m_goToHudDuration = new(0.5f, 0.8f);
    public float m_explosionRange = 1;

    readonly List<CurrencyParticle> m_currencies = [];
    /// <summary>
    /// Flights under way, of coins, gems and points together. Fly alone counts up and down.
    /// </summary>
    int flights;

    /// <summary>Weak devices show every gain at once.</summary>
    static bool Flies => PlatformUtils.Instance.m_deviceType != PlatformUtils.DeviceType.low;

    void MakeIcons()
    {
        for (var i = 0; i < MAX_PARTICLES; i++)
        {
            var icon = m_currencyPrefab.Instantiate(Object);
            icon.Object.Name = $"Particle_Currency_{i}";
            icon.Object.SetActive(false);
            m_currencies.Add(icon);
        }
    }

    /// <summary>The balance has changed already, without a word; the landing icons move the counter. Calls back when all have landed.</summary>
    public void PlayCurrencies(Vector3 origin, int amount, ECurrencyType currency, Action? callback)
    {
        // Kept for the whole flight, so the icons report to the bar they set out for, even if
        // SetAbTestCurrency changes the current one meanwhile.
        var bar = m_uICurrencyScript;
        if (!bar || !Flies)
        {
            // Runs before this method returns, so a caller must have its state ready before the
            // call.
            callback?.Invoke();
            return;
        }
        var isGem = currency == ECurrencyType.Gems;
        if (flights == MAX_ANIMATIONS)   // nothing flies, but the counter is right and the caller goes on
        {
            bar.Count(amount, currency);
            callback?.Invoke();
            return;
        }
        Run(Fly(origin, isGem ? bar.GetGemsPosition() : bar.GetCoinsPosition(), amount, IconsFor(amount, isGem), Atlas.GetCurrencySprite(isGem),
            share => bar.OnCurrencyArrived(share, currency),
            () =>
            {
                // Sets the exact balance before the caller goes on.
                ShowBalance(currency);
                callback?.Invoke();
            }));
    }

    /// <summary>Also ends a count that landing icons have cut short.</summary>
    public void ShowBalance(ECurrencyType currency) =>
        SetCurrency(currency == ECurrencyType.Gems ? King._Instance._SharkStats.PremiumCurrency : King._Instance._SharkStats.Currency, currency);

    public void ShowBalances()
    {
        ShowBalance(ECurrencyType.Coins);
        ShowBalance(ECurrencyType.Gems);
    }

    public void PlayDelayedCurrencies(Vector3 origin, int amount, ECurrencyType type, float time, Action? callback)
    {
        if (Flies) Delay(time, () => PlayCurrencies(origin, amount, type, callback));
    }

    /// <summary>Points fly to the counter of the menu that shows them; in any other menu they are not seen.</summary>
    public void playPoints(Vector3 origin, int amount, Action? callback)
    {
        // Points use the limits for gems: 1 icon below 100 points, 20 from there on. Landing icons
        // move no counter here; only the callback learns that they have arrived.
        if (!Flies || flights == MAX_ANIMATIONS || MenuManager.Instance.GetCurrentMenu is not MenuPoint menu) callback?.Invoke();
        else Run(Fly(origin, menu.poinTargetPosition, amount, IconsFor(amount, isGem: true), RixSprite.Instance.point, static _ => { }, callback));
    }

    /// <summary>
    /// The limits themselves count as many: 10000 coins make 20 icons and 9999 make 5; 100 gems
    /// make 20 and 99 make 1.
    /// </summary>
    public static int IconsFor(int amount, bool isGem) =>
        amount >= (isGem ? ManyGems : ManyCoins) ? MostIcons : isGem ? 1 : FewCoins;

    IEnumerator Fly(Vector3 origin, Vector3 target, int amount, int count, Sprite? sprite, Action<int> landed, Action? done)
    {
        flights++;
        var icons = Take(count, amount, sprite);
        var longest = 0f;
        // The slowest burst sets the pause, so no icon is sent to the target while its burst still
        // moves it. With the default durations the wait is between 0.75 and 0.95 seconds.
        foreach (var icon in icons) longest = Math.Max(longest, icon.Burst(origin, m_explosionRange, m_explosionDuration));
        yield return Wait.RealSeconds(longest + PauseAfterBurst);

        // Counts the icons really taken, which may be fewer than asked for. With none, the wait
        // below ends at once and the callback still comes.
        var left = icons.Count;
        foreach (var icon in icons)
            icon.FlyTo(target, m_goToHudDuration, () =>
            {
                landed(icon.m_amount);
                left--;
            });
        yield return Wait.For(() => left == 0);
        // Given back before the callback, which may want to start the next flight itself.
        flights--;
        done?.Invoke();
    }

    /// <summary>The last one carries what rounding leaves.</summary>
    List<CurrencyParticle> Take(int count, int amount, Sprite? sprite)
    {
        // 12 coins on 5 icons: 2.4 is rounded to 2, four icons carry 2 and the last one 4. With 23
        // the share is 5 and the last one carries 3. The sum is exact either way.
        var share = (int)MathF.Round((float)amount / count);
        var taken = new List<CurrencyParticle>(count);
        foreach (var icon in m_currencies)
        {
            if (taken.Count == count) break;
            if (icon.m_isBeingUsed) continue;
            // Marked at once, because other flights choose from the same list. FlyTo clears the
            // mark on landing.
            icon.m_isBeingUsed = true;
            // The icon isn't in the list yet, so a count of one less than `count` means that this
            // is the last.
            icon.m_amount = taken.Count == count - 1 ? amount - share * (count - 1) : share;
            icon.SetCurrencyIcon(sprite);
            taken.Add(icon);
        }
        return taken;
    }
}

/// <summary>One flying coin or gem.</summary>
public class CurrencyParticle : Component
{
    public Image m_currencyIcon = null!;

    /// <summary>
    /// From Take until the landing the icon belongs to one flight, and its amount must not change.
    /// </summary>
    [NotAuthored] public bool m_isBeingUsed;

    /// <summary>Its share of the reward.</summary>
    [NotAuthored] public int m_amount;

    public void SetCurrencyIcon(Sprite? sprite) => m_currencyIcon.Sprite = sprite;

    /// <summary>Tells how long it takes.</summary>
    public float Burst(Vector3 origin, float range, Range duration)
    {
        Object.SetActive(true);
        Transform.Position = origin;
        // Starts at nothing and grows to a random size between 0.5 and 1.3 while it moves out.
        Transform.LocalScale = Vector3.Zero;
        var seconds = Rng.Range(duration.min, duration.max);
        var place = origin + new Vector3(Rng.Range(-range, range), Rng.Range(-range, range), 0);
        MoveTo(place, seconds).Eased(Ease.InQuart);
        Transform.ScaleTo(new Vector3(Rng.Range(0.5f, 1.3f)), seconds).Eased(Ease.InQuart).InRealTime();
        // Differs from icon to icon; Fly waits for the longest.
        return seconds;
    }

    public void FlyTo(Vector3 target, Range duration, Action landed)
    {
        var seconds = Rng.Range(duration.min, duration.max);
        Transform.ScaleTo(Vector3.One, seconds).Eased(Ease.OutCubic).InRealTime();
        MoveTo(target, seconds).Eased(Ease.OutCubic).OnComplete(() =>
        {
            // Must come first: it reads m_amount, which Take may overwrite as soon as the mark
            // below is cleared.
            landed();
            Object.SetActive(false);
            m_isBeingUsed = false;
        });
    }

    /// <summary>
    /// Runs in real time, like the wait in Fly; on another clock, the burst could outlast that
    /// wait. It moves the world position, so origin and target have to be world positions, too.
    /// </summary>
    Tween MoveTo(Vector3 place, float seconds) => Tween.To(this, () => Transform.Position, at => Transform.Position = at, place, seconds).InRealTime();
}
