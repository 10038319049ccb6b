/*
 * Keeps a timer that switches between bursts and pauses, and in each frame that allows it tries to
 * place one bird beside the camera. OnUpdate checks the phase, the limit and the view;
 * TrySpawnBird then rolls height and kind, IsClear tests the place, and Release makes the bird and
 * counts it. The count goes down again through the Killed event of SpawnedBird, whether the bird
 * was killed or only culled. After a failed try the next frame simply rolls anew.
 */
namespace Brinefang;

/// <summary>
/// Brings birds onto and over the water, just out of view where the shark is heading: in bursts, and all the time for a
/// shark that flies.
/// </summary>
public class BirdSpawner : Component
{
    const float m_safeSpawnRadius = 2;
    const float FreeFlight = 20;   // units without obstacles beyond the camera and the bird

    public SceneObject? m_pelicanPrefab;
    public SceneObject? m_rareBirdPrefab;
    public int m_maxBirds = 14;
    public int m_maxBirdsWithJetPack = 17;
    public float m_activeTimeMin = 3;   // seconds
    public float m_activeTimeMax = 4;
    public float m_inactiveTimeMin = 16;
    public float m_inactiveTimeMax = 20;

    /// <summary>The others sit on the water.</summary>
    public float m_flyingBirdRandomChance = 0.1f;
    public float m_flyingBirdYMin = 5;
    public float m_flyingBirdYMax = 7;
    public float m_flyingBirdRandomChanceWithJetPack = 0.5f;
    public float m_flyingBirdJetPackYMin = 1.5f;
    public float m_flyingBirdJetPackYMax = 18;

    /// <summary>At times only this upper part of the range above is used.</summary>
    public float m_flyingBirdHighAreaFraction = 0.33f;
    public float m_flyingBirdHighAreaRandomChance = 0.5f;
    public float m_rareBirdYMin = 7;
    public float m_rareBirdYMax = 9;
    public float m_rareBirdRandomChance = 0.02f;
    public float m_rareBirdScale = 1;

    readonly List<Collider> m_obstacles = [];
    float m_spawnTimer;
    bool m_spawningActive;

    public int m_numActive { get; private set; }

    /// <summary>
    /// Starts in the pause at its longest, so with the default values the first burst comes after
    /// 20 seconds of unpaused play.
    /// </summary>
    protected override void OnStart() => m_spawnTimer = m_inactiveTimeMax;

    protected override void OnUpdate()
    {
        if (App.paused || !GameLogic.ms_player || !GameLogic.ms_gameCamera) return;
        var jetPack = GameLogic.ms_player.Jets.hasJetPack;
        StepTimer();
        if (!m_spawningActive && !jetPack) return;
        if (m_numActive >= (jetPack ? m_maxBirdsWithJetPack : m_maxBirds)) return;
        // Bounds without size, a single point on the surface at the camera's X: while the view is
        // too deep to hold it, no bird is made.
        var surface = new Vector3(CameraView.positionX, GameLogic.WaterHeight, 0);
        if (GameLogic.ms_gameCamera.View.IsVisible(new Bounds(surface, surface))) TrySpawnBird(jetPack);
    }

    void StepTimer()
    {
        m_spawnTimer -= Clock.Delta;
        if (m_spawnTimer > 0) return;
        m_spawningActive = !m_spawningActive;
        m_spawnTimer = m_spawningActive ? Rng.Range(m_activeTimeMin, m_activeTimeMax) : Rng.Range(m_inactiveTimeMin, m_inactiveTimeMax);
    }

    void TrySpawnBird(bool jetPack)
    {
        var x = GetSpawnToSideOfCamera().X;
        var (chance, low, high) = jetPack
            ? (m_flyingBirdRandomChanceWithJetPack, m_flyingBirdJetPackYMin, m_flyingBirdJetPackYMax)
            : (m_flyingBirdRandomChance, m_flyingBirdYMin, m_flyingBirdYMax);
        // With the defaults 18 + (1.5 - 18) * 0.33 gives 12.555, so this bird flies between about
        // 12.6 and 18 above the water.
        if (jetPack && Rng.Value <= m_flyingBirdHighAreaRandomChance) low = high + (low - high) * m_flyingBirdHighAreaFraction;

        var flies = FlowManager.IsEventRun || Rng.Value <= chance;
        var height = flies ? Rng.Range(low, high) : 0;
        var isRare = Rng.Value <= m_rareBirdRandomChance;
        // A rare bird flies even if the roll above let it sit. Its height of 0 then becomes 7 to 9
        // by default, while one rolled at 15 stays at 15.
        if (isRare) (flies, height) = (true, MathF.Max(height, Rng.Range(m_rareBirdYMin, m_rareBirdYMax)));

        var place = new Vector3(x, GameLogic.WaterHeight + height, 0);
        if (IsClear(place, flies) && (isRare ? m_rareBirdPrefab : m_pelicanPrefab) is var template && template)
            Release(template, place, isRare ? m_rareBirdScale : 1, flies);
    }

    bool IsClear(Vector3 place, bool flies)
    {
        Physics.OverlapSphere(place, m_safeSpawnRadius, m_obstacles, GameLogic.layerBitsSolid);
        if (m_obstacles.Count > 0) return false;
        // With the bird at 60 and the camera at 0 the line runs from -20 to 80 at the bird's
        // height, so its way across the view is free. Birds on the water skip this line and need
        // only the free sphere.
        var (left, right) = (MathF.Min(place.X, CameraView.positionX) - FreeFlight, MathF.Max(place.X, CameraView.positionX) + FreeFlight);
        return !flies || !Physics.Line(place with { X = left }, place with { X = right }, out _, GameLogic.layerBitsSolid);
    }

    void Release(SceneObject template, Vector3 place, float scale, bool flies)
    {
        var bird = App.ms_spawnerManager.Spawn(template, null, place, Quaternion.Identity, scale);
        bird.Add<SpawnedBird>().Killed += OnBirdKilled;
        m_numActive++;
        if (bird.Get<AIPelican>() is var pelican && !pelican) return;
        if (flies) pelican.InitFlying();
        else pelican.InitIdle();
    }

    void OnBirdKilled(SpawnedBird bird) => m_numActive--;

    /// <summary>A point beside the screen, on the side to which the shark swims.</summary>
    public static Vector2 GetSpawnToSideOfCamera()
    {
        var screen = CameraView.screenWorldBoundsFast;
        var scatter = new Vector2(Rng.Range(-0.2f, 0.2f) * screen.w, Rng.Range(-0.6f, 0.6f) * screen.h);
        // On a screen 40 wide this is 50 to one side, and the scatter of up to 8 leaves 42 to 58,
        // well past the half width of 20. A shark without sideways speed counts as heading right.
        var side = (screen.w + 10) * (GameLogic.ms_player.velocity.X < 0 ? -1 : 1);
        return new Vector2(CameraView.positionX + side, CameraView.positionY) + scatter;
    }
}
