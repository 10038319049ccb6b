/*
 * Runs the start of the game as one timed sequence. OnCreate puts up the pictures, OnStart
 * launches LoadNextScene, and that coroutine prepares country, age gate and configuration before
 * it asks for the next scene. It then sets fadeOut and waits, while OnUpdate lowers alphaFade
 * frame by frame. Once the fade is over, the coroutine clears the splash away and starts the
 * policy flow.
 */
using System.Collections;

namespace Brinefang;

/// <summary>
/// The first object of the game. It shows the splash picture, brings the main menu's scene beside it, fades away, and
/// starts the login. The boot of the flow goes on at the same time.
/// </summary>
public partial class SplashLoader : Component
{
    const string RegionalSplash = "RixSplashLoader";
    const string Picture = "DunmoreFile/brinefang-splash-master-android";
    const float MostFadePerFrame = 0.025f;
    const float LeastInView = 0.25f;   // opacity

    public string nextScene = "MainMenu";
    public Image m_imgBackground = null!;
    public SceneObject m_splashCanvas = null!;

    /// <summary>Its picture, with the reef shark in the middle, still covers the menu.</summary>
    [PerSession] public static partial bool IsInView { get; private set; }

    float alphaFade = 1;
    bool fadeOut;
    SceneObject kidsPolicyGameObject = null!;

    protected override void OnCreate()
    {
        RixGame.Instance.gameLaunch();
        if (Content.Load<SceneObject>(RegionalSplash) is { } splash) splash.Instantiate().StayOnLoad();
        else Log.Warning($"There is no {RegionalSplash}");
        kidsPolicyGameObject = RixKidsValidate.initGameObjects();
        IsInView = true;
        if (Content.Load<Sprite>(Picture) is { } picture) m_imgBackground.Sprite = picture;
        else Log.Warning($"There is no splash picture: {Picture}");
    }

    protected override void OnStart()
    {
        Log.Written += LogEntries.OnLogCallback;
        VelkAnalytics.AddProviders(onlyVado: true);
        VelkAnalytics.ReportLoadingTimeStart(VelkAnalytics.ELoadingTimesAction.SessionStart);
        Run(LoadNextScene());
    }

    /// <summary>
    /// The flag is static and would outlast this object, so it is cleared even if the fade was cut
    /// short.
    /// </summary>
    protected override void OnDestroy() => IsInView = false;

    IEnumerator LoadNextScene()
    {
        for (var frame = 0; frame < 5; frame++) yield return null;
        if (CountryLocator.Instance.mCountry == "") CountryLocator.FindCountry(discardCachedCountry: true, null);
        AgeGateManager.Instance.InitializeAndStart();
        RemoteConfigManager.Instance.Initialize();
        for (var frame = 0; frame < 5; frame++) yield return null;
        Scenes.LoadSlowly(nextScene, beside: true);
        // From here OnUpdate does the fading; without this flag alphaFade would stay at 1 and the
        // loop below would never end.
        fadeOut = true;
        while (alphaFade > 0) yield return Wait.Seconds(0.1f);
        // The fade doesn't wait for the scene, so it is checked here that the game exists. Without
        // it the coroutine stops before the splash is removed.
        if (!King._Instance)
        {
            VelkLogger.LogError($"There is no game without {nextScene}");
            Device.Quit();
            yield break;
        }
        Destroy(m_splashCanvas);
        Memory.Release();
        VelkAnalytics.ReportLoadingTimeNow(VelkAnalytics.ELoadingTimesAction.SessionStart);
        if (kidsPolicyGameObject.Get<RixKidsValidate>() is { } policy) policy.StartFirstFlow();
    }

    protected override void OnUpdate()
    {
        if (!fadeOut || alphaFade < 0) return;
        // The cap keeps a slow frame from skipping the fade: it takes about 40 frames at least,
        // and a frame of half a second still takes off only 0.025.
        alphaFade -= Math.Min(Clock.Delta, MostFadePerFrame);
        m_imgBackground.Color = m_imgBackground.Color.WithAlpha(Math.Max(alphaFade, 0));
        // Turns false at a quarter of the opacity, before the picture is quite gone.
        IsInView = alphaFade > LeastInView;
    }
}
