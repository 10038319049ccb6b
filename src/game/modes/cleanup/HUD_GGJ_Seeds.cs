/*
 * Shows either the seed counters or the next reward, depending on the variant that GGJManager has
 * set. The counters are not polled: ShowCounts runs at creation and whenever a flying seed
 * arrives, so the number changes with the picture and not with the data. PlaySeedParticle and
 * PlantTree both go through Fly, with different ends and a different action on arrival. The reward
 * view is polled in OnUpdate and changes when GetNextReward returns another one.
 */
namespace Brinefang;

/// <summary>Seeds in hand and trees planted, or in the partner's variant the next reward.</summary>
public sealed partial class HUD_GGJ_Seeds : Component
{
    const float SecondsOfFlight = 0.5f, SecondsOfChange = 2;

    public SceneObject m_seeds = null!;
    public RichLabel m_tokensAmountLabel = null!, m_goodActionLabel = null!, m_seedParticleLabel = null!;
    public UiRect m_seedParticle = null!;
    public TweenAnimation m_pulse = null!;
    public BattlePassRewardView m_rewardView = null!;

    BattlePassManager.Reward? m_currentReward;
    Tween? blink;

    static GlobalCleanUp Event => GGJManager.Instance.Global;

    /// <summary>Absent where the clean-up has no seeds.</summary>
    [PerSession] public static partial HUD_GGJ_Seeds Instance { get; private set; }

    protected override void OnCreate()
    {
        Instance = this;
        m_seeds.SetActive(!GGJManager.Instance.mIsTidewell);
        m_rewardView.Object.SetActive(false);
        ShowCounts();
    }

    void ShowCounts()
    {
        m_tokensAmountLabel.Text = Texts.Number(Event.CurrentTokensAmount);
        m_goodActionLabel.Text = $"{Event.GoodActionsDone}/{Event.GoodActionsToDo}";
    }

    /// <summary>The next reward takes the place of the last one when that has had its moment.</summary>
    protected override void OnUpdate()
    {
        // "is var" also matches null, so running out of rewards counts as a change and hides the
        // view below.
        if (!GGJManager.Instance.mIsTidewell || Event.GetNextReward() is var next && next == m_currentReward) return;
        // Must be read before m_currentReward is replaced. The first reward shows without delay or
        // pulse; later ones wait 2 seconds so that the reached one stays visible.
        var isFirst = m_currentReward is null;
        m_currentReward = next;
        if (!isFirst) m_pulse.Play();
        Delay(isFirst ? 0 : SecondsOfChange, () =>
        {
            m_rewardView.Object.SetActive(next is not null);
            // The popup passes a real test and GiveReward here. This view passes a test that is
            // false and an action that does nothing, so these callbacks give nothing out.
            if (next is not null) m_rewardView.Show(next, static _ => false, static (_, _) => { });
        });
    }

    /// <summary>From the bar to the counter.</summary>
    public void PlaySeedParticle(int amount) =>
        Fly(amount, HUD_GGJ_FillBar.Instance ? HUD_GGJ_FillBar.Instance.m_recycle.Get<UiRect>()!.Transform.Position : Transform.Position,
            m_tokensAmountLabel.Transform.Position, m_pulse.Play);

    /// <summary>From the counter to where it is planted.</summary>
    public void PlantTree(Vector3 to, Action planted) => Fly(1, m_tokensAmountLabel.Transform.Position, to, planted);

    void Fly(int amount, Vector3 from, Vector3 to, Action arrived)
    {
        m_seedParticleLabel.Text = $"{amount}";
        m_seedParticle.Object.SetActive(true);
        Tween.Between(this, from, to, SecondsOfFlight, place => m_seedParticle.Transform.Position = place);
        // Waits as long as the tween takes. The counters are redrawn before arrived runs, so they
        // don't include what that action changes.
        Delay(SecondsOfFlight, () =>
        {
            m_seedParticle.Object.SetActive(false);
            ShowCounts();
            arrived();
        });
    }

    public void TokensStartBlink(Color colour, int blinkCount)
    {
        if (blink is { Done: false }) return;
        // blinkCount is both the end value and the seconds, which makes one blink per second;
        // linear easing keeps them even. With 3, the final value 3 % 1 is 0 and would leave the
        // label coloured, so count < blinkCount turns it white at the end.
        blink = Tween.Between(this, 0f, blinkCount, blinkCount,
            count => m_tokensAmountLabel.Color = count % 1 < 0.5f && count < blinkCount ? colour : Color.White).Eased(Ease.Linear);
    }
}
