namespace Brinefang;

/// <summary>The videos of the partner's stand-in: for some seconds a special shark swims by. Who closes it earlier gets nothing.</summary>
public sealed class VideoCard : UIJoystickLayer
{
    public float m_seconds = 5;
    public Slider m_time = null!;

    /// <summary>A special shark swims here, of those that the player lacks.</summary>
    public UiRect m_room = null!;
    public RichLabel m_name = null!;

    SharkStage? view;

    float passed;

    public Action<AdResultType>? Answer { get; set; }

    public static void Play(Action<AdResultType> answer)
    {
        if (!GUIRoot.Instance || Content.Load<SceneObject>("UIPrefabs/Popups/VideoCard") is not { } card)
        {
            answer(AdResultType.Failure);
            return;
        }
        PopupManager.Instance.Layers.RememberFocus();
        GUIRoot.Instance.AddToTopLayer(card).Get<VideoCard>()!.Answer = answer;
    }

    protected override void OnStart()
    {
        GUIRoot.Instance.SetSpinner(false);
        PopupManager.Instance.Layers.Add(this);
        App.AddToPauseStack(Object);
        var lacking = SharkStats.noveltyTypes.Where(static one => one != SharkType.box && !King._Instance._SharkStats.Unlocks.IsSharkOwned(one))
            .DefaultIfEmpty(SharkType.horror).ToArray();
        var shark = lacking[Rng.Range(0, lacking.Length)];
        m_name.Text = King._Instance._SharkStats.GetStats(shark).LocalisedName;
        _ = Present(shark);
    }

    /// <summary>As soon as its model is made: the video begins at once.</summary>
    async Task Present(SharkType shark)
    {
        await Task.Yield();   // the card comes first
        await Menu_Shark.BuildAhead(shark);
        if (!this || !Enabled) return;
        view = SharkStage.Open();
        view.Show(shark, m_room);
    }

    /// <summary>Whoever clears the screen meanwhile ends it, too.</summary>
    protected override void OnDestroy()
    {
        if (view) Destroy(view.Object);
        if (Answer is not { } answer) return;
        App.RemoveFromPauseStack(Object);
        MainThread.Post(() => answer(AdResultType.Failure));   // when nothing is being cleared any more
    }

    protected override void OnUpdate()
    {
        if (!IsOnTop()) KeepKeys();
        passed += Clock.RealDelta;
        m_time.Value = passed / m_seconds;
        if (passed >= m_seconds) End(AdResultType.Success);
    }

    /// <summary>A popup that has opened meanwhile waits behind the video.</summary>
    void KeepKeys()
    {
        PopupManager.Instance.Layers.RememberFocus();
        PopupManager.Instance.Layers.Add(this);
    }

    public override void OnBack() => OnButton_Cancel();

    public void OnButton_Cancel() => End(AdResultType.Cancelled);

    void End(AdResultType result)
    {
        Enabled = false;
        PopupManager.Instance.Layers.Remove(this);
        App.RemoveFromPauseStack(Object);
        var answer = Answer;
        Answer = null;   // it comes once
        Destroy(Object);
        answer?.Invoke(result);
    }
}
