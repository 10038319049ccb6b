namespace Brinefang;

public sealed class ChristmasBaubleSpawnerData : ContainerSpawnerData;

public sealed class ChristmasPuddingSpawnerData : ContainerSpawnerData;

/// <summary>On a spawner of Easter eggs, which hold nothing but coins.</summary>
public sealed class EasterEggSpawnerData : Component
{
    public int m_coins = 50;
}

/// <summary>Glass, thin as a wing.</summary>
public sealed class ChristmasBaubleEdible : ContainerEdible
{
    protected override ContainerSpawnerData? RewardOf(Spawner spawner) => spawner.Get<ChristmasBaubleSpawnerData>();
    protected override SceneObject[] Pieces => App.ms_particleManager.m_christmasBaubleGibs;

    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        PlaySound(SoundPlayer.SoundEffect.sfx_BaubleExplode);
        return base.OnBitten(eater, killStyle, killAccumulator);
    }
}

public sealed class ChristmasPuddingEdible : ContainerEdible
{
    protected override ContainerSpawnerData? RewardOf(Spawner spawner) => spawner.Get<ChristmasPuddingSpawnerData>();
    protected override SceneObject[] Pieces => App.ms_particleManager.m_christmasPuddingGibs;

    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        var killed = base.OnBitten(eater, killStyle, killAccumulator);
        PlaySound(SoundPlayer.SoundEffect.sfx_PuddingExplode);
        return killed;
    }
}

/// <summary>Bursts at once into bits of its shell.</summary>
public sealed class EasterEggEdible : ContainerEdible
{
    protected override ContainerSpawnerData? RewardOf(Spawner spawner)
    {
        if (spawner.Get<EasterEggSpawnerData>() is { } egg) m_coinsForKilling = egg.m_coins;
        return null;
    }

    protected override SceneObject[] Pieces => App.ms_particleManager.m_easterEggGibs;
    protected override bool BurstsAtOnce => true;
}
