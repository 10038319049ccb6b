/*
 * Keeps balloons in fixed slots around the player and replaces popped ones. SpawnBallon hooks
 * OnBallonDestroyed to the balloon's trigger; a pop takes it out of m_balloons and puts a
 * countdown into returns, which OnLateUpdate runs down before Place sets the positions. Death
 * empties both lists, and OnPlayerRevive fills m_balloons anew. Between BeginTransition and
 * EndTransition no popped balloon comes back.
 */
namespace Brinefang;

/// <summary>
/// Keeps a bunch of balloons tied to the shark that carries it. Each kills what it touches; a popped one comes back after a while.
/// </summary>
public sealed class BalloonSpawner : Component
{
    const float TiltAtFullSpeed = 25, MostTilt = 90, TiltPerFrame = 1;   // degrees
    const float HalfHeight = 0.2f, HalfLength = 0.5f;                        // of a shark of 1
    const float ViewForBalloons = 1.025f;

    sealed class Balloon(SceneObject made)
    {
        public readonly SceneObject made = made;
        public readonly Transform rope = made.Find("RopePoint") is { } point ? point.Transform : made.Transform;
        public readonly LineRenderer? line = made.Get<LineRenderer>();
        public readonly MeshRenderer? look = made.GetInChildren<MeshRenderer>();
    }

    public int m_maxBallons = 4;
    public float m_timeToSpawn = 5;   // seconds
    public SceneObject? m_balloonPrefab;

    /// <summary>
    /// The index decides the slot: when one pops, those after it move up by one.
    /// </summary>
    readonly List<Balloon> m_balloons = [];
    readonly List<float> returns = [];   // seconds until each popped one is back
    bool travels;

    static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        player.Factors.View.Set(this, ViewForBalloons);
        OnPlayerRevive();
    }

    /// <summary>
    /// Adds a full set without counting what is there, so both lists must be empty, as PopAll
    /// leaves them.
    /// </summary>
    public void OnPlayerRevive()
    {
        for (var i = 0; i < m_maxBallons; i++) SpawnBallon();
    }

    void SpawnBallon()
    {
        if (!m_balloonPrefab) return;
        var balloon = new Balloon(m_balloonPrefab.Instantiate(position: Transform.Position + 2 * Vector3.UnitY, rotation: Quaternion.Identity));
        if (balloon.made.Get<TriggerKillEnemies>() is { } trigger) trigger.m_callback = OnBallonDestroyed;
        m_balloons.Add(balloon);
    }

    void OnBallonDestroyed(SceneObject popped)
    {
        // A balloon no longer in the list starts no countdown, so a second report of the same pop
        // can't bring back two.
        if (m_balloons.RemoveAll(one => one.made == popped) > 0) returns.Add(m_timeToSpawn);
    }

    protected override void OnLateUpdate()
    {
        if (App.paused) return;
        if (player.isDead)
        {
            PopAll();
            return;
        }
        // Backwards, because RemoveAt shifts the later entries. On a journey the countdowns run on
        // below zero, and those balloons return in the first update after it.
        for (var i = returns.Count - 1; i >= 0; i--)
        {
            returns[i] -= Clock.Delta;
            if (returns[i] > 0 || travels) continue;
            returns.RemoveAt(i);
            SpawnBallon();
        }
        Place();
    }

    void PopAll()
    {
        returns.Clear();
        foreach (var one in m_balloons)
            if (one.made && one.made.Get<TriggerKillEnemies>() is { } trigger) trigger.OnPlayerDead(one.rope.Position);
        m_balloons.Clear();
    }

    /// <summary>Above, below, before and behind the shark, so that none hides it.</summary>
    void Place()
    {
        // At sharkSpeed and facing right (Right.X of 1) this is 25 degrees, facing left -25, and
        // at twice that speed 50.
        var lean = player.velocity.Length() * TiltAtFullSpeed / App.ms_sharkStats.Current.sharkSpeed * player.Transform.Right.X;
        var tilt = Maths.AngleAxis(Math.Clamp(lean, -MostTilt, MostTilt), Vector3.UnitZ);
        var length = App.ms_sharkStats.Current.sharkSize;
        for (var i = 0; i < m_balloons.Count; i++)
        {
            var (balloon, at) = (m_balloons[i], m_balloons[i].made.Transform);
            var half = balloon.look ? balloon.look.Bounds.Extents : Vector3.Zero;
            var apart = length * at.LocalScale.X;   // on a journey it shrinks with the shark
            // For a shark of 2 at full scale and a balloon with half.Y of 0.5, above is 0.4 + 0.65
            // = 1.05.
            var (above, ahead) = (HalfHeight * apart + 1.3f * half.Y, HalfLength * apart + 1.1f * half.X);
            at.Position = player.position + (i % 4) switch
            {
                0 => new Vector3(0, above, 0),
                1 => new Vector3(0, -above, 0),
                2 => new Vector3(ahead, 0, 0),
                _ => new Vector3(-ahead, 0, 0),
            };
            // One degree a frame whatever the frame time: from 25 to -25 takes 50 frames.
            at.Rotation = Maths.RotateTowards(at.Rotation, tilt, TiltPerFrame);
            if (!balloon.line) continue;
            balloon.line.Set(0, balloon.rope.Position);
            balloon.line.Set(1, player.position);
        }
    }

    /// <summary>They shrink away while the shark goes elsewhere.</summary>
    public void BeginTransition()
    {
        travels = true;
        foreach (var one in m_balloons) TweenFactory.ScaleTo(one.made, new Vector3(0.00001f), duration: 1).Begin();
    }

    public void EndTransition()
    {
        travels = false;
        foreach (var one in m_balloons) one.made.Transform.LocalScale = Vector3.One;
    }
}
