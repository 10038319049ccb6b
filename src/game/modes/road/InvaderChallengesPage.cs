/*
 * Draws the invaders' season from SharkInvadersManager, which owns the missions and kills. Refresh
 * gives each challenge view its index and lists the invaders in BestFirst order, numbered from 1.
 * A claim goes the other way: the view asks the manager's challenges for the reward, redraws
 * itself, and asks the page where the key focus goes next. RixMI_OverlordTaskView adds a title, an
 * icon and a button that starts a run.
 */
using static Brinefang.SharkInvadersManager;

namespace Brinefang;

/// <summary>The three challenges of the invaders, and everybody whom the player has met this week.</summary>
public sealed class InvaderChallengesPage : Component
{
    public SuperSharksChallengeView[] m_tasks = [];

    /// <summary>Shows the first invader itself; copies show the others.</summary>
    public SuperSharksEntry m_entry = null!;
    public SceneObject m_noEntries = null!;
    public RichLabel m_kills = null!;

    Rows<SuperSharksEntry>? entries;

    static SharkInvadersManager Invaders => SharkInvadersManager.Instance;

    /// <summary>For those who play by keys: the next reward that waits, else this.</summary>
    public SceneObject NextClaimOr(SceneObject other) =>
        m_tasks.Select(static task => task.m_anchorClaim).Where(static claim => claim.Active).Append(other).First();

    public void Refresh()
    {
        for (var i = 0; i < m_tasks.Length; i++)
        {
            var exists = i < Invaders.Challenges.mMissions.Length;   // not before the first season
            m_tasks[i].Object.SetActive(exists);
            // Show reads mMissions[i] at once, so a view without a mission must be skipped; with
            // two missions the third view is hidden and left alone.
            if (exists) m_tasks[i].Show(i);
        }
        m_kills.Text = SuperSharksEntry.Signed(Invaders.GetTotalKillsAmount());
        m_noEntries.SetActive(Invaders.mKills.Count == 0);
        (entries ??= new(m_entry)).Show([.. Invaders.BestFirst().Select(static (invader, i) => (invader, i + 1))],
            static (entry, one) => entry.Show(one.invader, one.Item2));
    }
}

/// <summary>One challenge: what to do, how far it is done, and its coins.</summary>
public class SuperSharksChallengeView : Component
{
    public RichLabel m_txtTarget = null!, m_txtProgress = null!, m_txtRewardAmount = null!;
    public Slider m_fillProgress = null!;

    /// <summary>Until it is done, and then.</summary>
    public SceneObject m_anchorActive = null!, m_anchorClaim = null!;

    /// <summary>
    /// Position in mMissions, set by Show; it is 0 until then, so Refresh and claims need Show
    /// first.
    /// </summary>
    int index;

    static InvaderChallenges Challenges => SharkInvadersManager.Instance.Challenges;
    protected InvaderChallenges.Mission Mission => Challenges.mMissions[index];

    public void Show(int index)
    {
        this.index = index;
        Refresh();
    }

    protected virtual void Refresh()
    {
        // Massacre nests two texts: the name of the streak goes into the sentence ahead of the
        // number of steps. Kinds other than the two named get the shark eater's text.
        m_txtTarget.Text = Mission.mChallenge switch
        {
            EChallenge.Nemesis => Localization.Format("TID_PVP_CHALLENGE_NEMESIS_DESC", Challenges.GetNemesisSharkDef().GetName(), Mission.mTotalSteps),
            EChallenge.Massacre => Localization.Format("TID_PVP_CHALLENGE_MASSACRE_DESC",
                Localization.Get($"TID_PVP_STREAK_{Mission.mTotalKillStreaks}"), Mission.mTotalSteps),
            _ => Localization.Format("TID_PVP_CHALLENGE_SHARKEATER_DESC", Mission.mTotalSteps),
        };
        m_txtProgress.Text = $"{Mission.mStep}/{Mission.mTotalSteps}";
        // The cast comes before the division: 3 of 4 steps give 0.75, where whole numbers would
        // give 0.
        m_fillProgress.Value = (float)Mission.mStep / Mission.mTotalSteps;
        m_anchorActive.SetActive(!Mission.IsComplete);
        m_anchorClaim.SetActive(Mission.IsComplete);
        m_txtRewardAmount.Text = Texts.Number(Mission.mCoinsToRerward);
    }

    public void OnButton_ClaimChallenge()
    {
        // The reward is asked for last, so a blocked menu claims nothing, and a refusal leaves
        // view and focus as they are.
        if (GetInParents<UIMenu>() is not { } menu || menu.IsMenuTouchBlocked() || !Challenges.ApplyChallengeRewardRix(index, m_txtRewardAmount.Transform))
            return;
        // Must precede the search for focus, which looks for active claim anchors and could
        // otherwise find this one again.
        Refresh();
        menu.ButtonSelectedForJoystick = GetInParents<InvaderChallengesPage>()!.NextClaimOr(m_anchorActive);
    }
}

/// <summary>Leads to a run for it, too.</summary>
public sealed class RixMI_OverlordTaskView : SuperSharksChallengeView
{
    public RichLabel m_title = null!;
    public Image m_rewardIcon = null!;

    protected override void Refresh()
    {
        base.Refresh();
        // Nemesis gives TID_PVP_CHALLENGE_NEMESIS_TITLE. The invariant form matters, as Turkish
        // rules would turn i into a dotted capital.
        m_title.Text = Localization.Get($"TID_PVP_CHALLENGE_{Mission.mChallenge.ToString().ToUpperInvariant()}_TITLE");
        m_rewardIcon.Sprite = Atlas.GetCurrencyIconByAmount(Mission.mCoinsToRerward, CurrencyManager.ECurrencyType.Coins);
    }

    public void OnBtnRoadTaskStartClick() => GetInParents<RixMenu_HegemonyRoad>()!.Play(new InvadersRun($"invader_{Mission.mChallenge}"));
}

/// <summary>An invader of the season, and how the fights with it ended.</summary>
public sealed class SuperSharksEntry : Component
{
    public RichLabel m_positionLabel = null!, m_nameLabel = null!, m_userWins = null!, m_userLose = null!, m_userTotal = null!;
    public Image m_avatarImage = null!;

    public void Show(Invader invader, int position)
    {
        m_positionLabel.Text = $"{position}";
        m_nameLabel.Text = invader.mDef.GetName();
        m_avatarImage.Sprite = Atlas.GetSuperSharkAvatar(invader.mDef.avatar);
        m_userWins.Text = Signed(invader.mUserWins);
        m_userLose.Text = Signed(-invader.mUserLose);
        // Three wins and five losses show as +3, -5 and -2.
        m_userTotal.Text = Signed(invader.mUserWins - invader.mUserLose);
    }

    /// <summary>+3, 0, -2.</summary>
    public static string Signed(int amount) => amount > 0 ? $"+{amount}" : $"{amount}";
}
