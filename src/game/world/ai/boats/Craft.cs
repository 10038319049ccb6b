namespace Brinefang;

/// <summary>A boat with an engine that is heard. Those with a boss camera are framed while anybody of theirs lives.</summary>
public abstract class Craft : Component
{
    SoundSource engine = null!;
    TriggerBossCam? bossCamera;

    protected Spawner? Spawner { get; private set; }

    protected override void OnCreate()
    {
        engine = Add<SoundSource>();
        bossCamera = Get<TriggerBossCam>();
    }

    protected override void OnEnable() => Signals.PlayFrom(engine, SoundPlayer.SoundEffect.sfx_BoatEngine);
    protected override void OnDisable() => Signals.Silence(engine);

    protected override void OnStart() => Spawner = Get<SpawnedObject>() is { } link ? link.spawner : null;

    protected void CheckBossCamera()
    {
        if (bossCamera) bossCamera.Enabled = !Spawner || !Spawner.allChildrenDead;
    }
}
