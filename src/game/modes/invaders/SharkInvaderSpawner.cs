using static Brinefang.SharkInvadersManager;
using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang;

/// <summary>A place where an invader may wait. Which one, if any, is drawn when the run begins.</summary>
public sealed class SharkInvaderSpawner : Spawner
{
    const string SHARK_INVADERS_PATH = "GamePrefabs/SharkInvaders/PF_SharkInvader";

    /// <summary>So many bites would fell it, and one of its own costs such a part of the health of its kind; characters change both.</summary>
    const float BitesOfItsOwnKind = 3, PartOfHealth = 0.2f;

    /// <summary>In sizes of the player's shark; the screen is six wide.</summary>
    const float FleesFrom = 2.2f, HuntsFrom = 6;

    /// <summary>Of several places with the same number a run uses one.</summary>
    public int m_superSharkIndex;
    public Archetype m_archetypeToPrioritize = Archetype.None;

    /// <summary>Who waits here, or swims in view.</summary>
    Invader? m_sharkInvader;

    /// <summary>How far the player's shark had grown when the run began; its invaders are as large.</summary>
    float m_playerLevel;

    Vector3 m_comesFrom;

    /// <summary>The last one fell, and no other one has come yet.</summary>
    public bool HasBeenKilled { get; private set; }

    static InvaderPlacement Places => SharkInvadersManager.Instance.Placement;

    protected override void AwakeVelk()
    {
        Enabled = false;
        m_playerLevel = App.ms_sharkStats.GetStats(App.ms_sharkStats.currentShark).m_progress.growth;
        state = State.waiting;
        MeasureBounds();
        App.ms_spawnerManager.AddSpawner(this);
        Places.OnGamePlay_GameRunInit_AddSpawner(m_superSharkIndex, this);
    }

    public override bool CanSpawn()
    {
        if (m_sharkInvader is not null) return true;
        if (Places.GetSuperShark(this) is not { } next || next.mSpawnableAt > GameLogic.GameTime) return false;
        m_spawnObject = TemplateOf(next);
        if (!m_spawnObject)
        {
            VelkLogger.LogError($"[Invaders] There is no template for {next.mSharkType}; its place stays empty");
            next.mSpawnableAt = float.MaxValue;
            return false;
        }
        HasBeenKilled = false;
        m_sharkInvader = next;
        return true;
    }

    static SceneObject? TemplateOf(Invader invader) => Content.Load<SceneObject>($"{SHARK_INVADERS_PATH}{invader.mSharkType}");

    /// <summary>Its invader comes to the shark from beside the picture, and only while no other one is there.</summary>
    public override void OnActivated()
    {
        if (GetInParents<InvaderSpawnersManager>() is not { } all || all.FindWayIn() is not { } from)
        {
            WaitUntilOffScreen = true;
            return;
        }
        m_comesFrom = from;
        if (TemplateOf(m_sharkInvader!) is var shape && shape) m_spawnObject = shape;   // it may have changed while it waited
        base.OnActivated();
    }

    protected override void InitSpawnedObject(SceneObject spawned)
    {
        spawned.Transform.Position = m_comesFrom;
        // It comes from where weak devices let nothing live or move
        (spawned.Get<SpawnedObject>()!.offScreenCull, spawned.Get<MovementControl>()!.m_noPhysicsOffScreen) = (false, false);
        var (invader, fish) = (m_sharkInvader!, spawned.Get<AIEnemyPlayers>()!);
        fish.m_superSharkSpawner = this;
        fish.m_playerReaction = invader.mAI switch
        {
            Archetype.Runaway => AIGenericFish.PlayerReaction.avoid,
            Archetype.Assassin => AIGenericFish.PlayerReaction.attackFromBehind,
            _ => AIGenericFish.PlayerReaction.attack,
        };
        Measure(spawned, fish, App.ms_sharkStats.GetStats(invader.mSharkType));
        if (GetInParents<InvaderSpawnersManager>() is var all && all && all.GetAIOverrider(invader.mAI) is { } character) character.ApplyTo(fish);
        if (spawned.Get<InvaderArchetypeFeedbackController>() is var look && look) look.SetArchetypeColor(invader.mAI);
        InvaderPlacement.OnGamePlay_SuperSharkFound(invader);
        if (UIHudManager.ScreenMessage is { } texts) texts.ShowInvaderName(spawned.Find("InvaderName")!.Transform, invader.ColoredName, this);
    }

    /// <summary>As large and strong as the player's own shark of this kind would be by now, with pace and sight that suit the one that swims.</summary>
    void Measure(SceneObject spawned, AIEnemyPlayers fish, SharkStats.Stats stats)
    {
        var factor = Maths.Lerp(stats.sizeMetresMin, stats.sizeMetresMax, m_playerLevel) / stats.actualModelSizeMetres;
        spawned.Transform.LocalScale = new Vector3(factor);
        var own = App.ms_sharkStats.Current;
        (fish.m_seeAttackerDistance, fish.m_seeVictimDistance, fish.m_moveSpeedEvade) = (FleesFrom * own.sharkSize, HuntsFrom * own.sharkSize, own.sharkSpeed);
        fish.m_maxHealthPoint = BitesOfItsOwnKind * Maths.Lerp(stats.invaderDamageMin, stats.invaderDamageMax, m_playerLevel);
        fish.m_playerAttackDamage = PartOfHealth * Maths.Lerp(stats.healthMin, stats.healthMax, m_playerLevel);
    }

    public override void OnSpawnedObjectKilled(SpawnedObject spawned, bool onlyCulled)
    {
        if (!onlyCulled)
        {
            m_sharkInvader = null;
            HasBeenKilled = spawned.Get<AIEnemyPlayers>() is not { state: AI.State.goOutOftheScreen };   // so leaves who has killed the shark
        }
        if (UIHudManager.ScreenMessage is { } texts) texts.HideInvaderName(this);
        base.OnSpawnedObjectKilled(spawned, onlyCulled);
    }
}
