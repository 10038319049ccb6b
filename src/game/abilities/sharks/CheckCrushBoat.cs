/*
 * Steps through three states: Search picks a boat, Approach flies the shark to it, and Crush pins
 * it there until the clip is over, then kills the boat. Search takes three holds on the shark when
 * it finds a target, and LetGo returns them on each way out: boat crushed, boat gone, holds
 * released elsewhere, or an ultimate ability begun. OnUpdate tests m_target before Approach or
 * Crush may use it.
 */
namespace Brinefang;

/// <summary>The kraken's: it grabs boats from below and crushes them.</summary>
public sealed class CheckCrushBoat : SharkPart
{
    public enum EState { Searching, Positioning, Animation }

    /// <summary>Where the kraken holds a boat: its place seen from there, and its turn in degrees.</summary>
    public sealed record BoatPosition(Vector3 position, Vector3 rotation);

    const float CloseEnough = 1;
    const float ChanceOfText = 0.8f;

    static readonly BoatPosition m_fishingBoatPosition = new(new(-2.08f, -3.39f, 0.22f), new(0, -23.35f, -8.64f));

    /// <summary>How far ahead of its mouth it looks for boats, and how wide.</summary>
    public float m_detectionDistance = 5, m_detectionRadius = 5;
    public float m_movementSpeed = 30;
    public GrippingArms m_arms = null!;

    readonly List<Collider> found = [];
    EState m_state;
    SceneObject? m_target;

    /// <summary>
    /// The offset is added along the world's axes, whatever way the boat is turned: for a boat at
    /// (10, 0, 0) the place is (7.92, -3.39, 0.22).
    /// </summary>
    Vector3 Place => m_target!.Transform.Position + m_fishingBoatPosition.position;

    protected override void OnStart()
    {
        m_arms.Object.SetActive(false);
        Shark.Holds.AllReleased += () => { if (m_state != EState.Searching) SwimOn(); };
    }

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead) return;
        if (m_state == EState.Searching) Search();
        else if (Shark.Powers.IsUltimateAbilityPlaying()) LetGo();
        else if (!m_target) SwimOn();
        else if (m_state == EState.Positioning) Approach();
        else Crush();
    }

    void Search()
    {
        if (Shark.GoldRush.IsGoldRush || Shark.Powers.IsUltimateAbilityPlaying() || Shark.Boost.IsDrilling || Shark.position.Y > 0 || !Shark.SharkCanMove)
            return;
        var place = Shark.mouthPoint!.Position + Shark.Transform.Right * m_detectionDistance;
        Physics.OverlapSphere(place, m_detectionRadius, found, GameLogic.layerBitSolidEnemy);
        m_target = null;
        var nearest = float.MaxValue;
        foreach (var collider in found)
        {
            // Squared distances are enough for comparing. At a tie the boat found first stays,
            // since an equal distance is skipped.
            if (collider.Object.Tag != "CrushBoat" || Vector3.DistanceSquared(collider.Transform.Position, place) is var distance && distance >= nearest)
                continue;
            (m_target, nearest) = (collider.Object, distance);
        }
        if (!m_target) return;
        m_state = EState.Positioning;
        Shark.Holds.Still.Take(this);   // nor does it bite
        Shark.Holds.Carried.Take(this);
        Shark.Holds.OutOfPhysics.Take(this);
    }

    void Approach()
    {
        var way = Place - Shark.position;
        if (way.Length() > CloseEnough)
        {
            // Set afresh each frame towards the boat's present place, so a moving boat is
            // followed.
            Shark.velocity = Maths.Normalized(way) * m_movementSpeed;
            return;
        }
        m_state = EState.Animation;
        Shark.animControl.PlayCrush();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_boatchrush_start);
        // Called in the same frame, so the last stretch, one unit at most, is closed at once and
        // the arms appear together with the clip.
        Crush();
    }

    void Crush()
    {
        Shark.velocity = Vector3.Zero;
        Shark.Transform.Position = Place;
        Shark.Transform.Rotation = Maths.FromEuler(m_fishingBoatPosition.rotation);
        // Repeated each frame to keep the arms on a moving boat; only the first call shows them
        // and restarts their reach.
        m_arms.Hold(m_target!.Transform.Position);
        if (!Shark.animControl.isFinished) return;
        var kills = new KillAccumulator(Shark.position, 0, isBite: false);
        Shark.Bite.RemoteKillGameObject(m_target!, kills, doublePoints: false, Edible.DeathCause.BlownUp);
        kills.ProcessKills(true);
        PowerTexts.Show("IG_TEXTPULSE_KRAKEN_BOATCRUSH", ChanceOfText, ScreenMessage.EPresetStyle.Info);
        SwimOn();
    }

    /// <summary>Or saws on, when its gold rush has begun meanwhile.</summary>
    void SwimOn()
    {
        LetGo();
        if (Shark.GoldRush.IsGoldRush) Shark.animControl.PlaySaw();
        else Shark.animControl.PlaySwim(0);
    }

    void LetGo()
    {
        // Comes before the releases: should they raise AllReleased, its handler finds Searching
        // and doesn't run SwimOn once more.
        m_state = EState.Searching;
        m_arms.Object.SetActive(false);
        // Crush has moved the shark to the boat's depth, so it is put back at Z = 0.
        Shark.Transform.Position = Shark.position with { Z = 0 };
        Shark.Holds.Still.Release(this);
        Shark.Holds.Carried.Release(this);
        Shark.Holds.OutOfPhysics.Release(this);
    }
}
