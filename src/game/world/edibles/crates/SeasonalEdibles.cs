/*
 * Adapts the container to seasonal things: each class names the spawner data it reads, the pieces
 * it bursts into and its sound, if any. Drawing, paying and bursting stay in ContainerEdible,
 * which calls these overrides. The egg departs from this, since it sets its coins itself and takes
 * no draw.
 */
namespace Brinefang;

/// <summary>
/// It adds no fields: its type alone tells RewardOf which data on a spawner belongs to a bauble.
/// </summary>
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
        // Comes before the base call, so the glass is heard whatever the bite leads to.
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
        // The base goes first here, but its result does not decide whether the sound plays.
        var killed = base.OnBitten(eater, killStyle, killAccumulator);
        PlaySound(SoundPlayer.SoundEffect.sfx_PuddingExplode);
        return killed;
    }
}

/// <summary>Sweets and stars from a Christmas tree. Their spawners say what they hold as those of bottles do.</summary>
public sealed class XmasEdible : ContainerEdible
{
    public enum XmasDecoType { Candy, Choccy, StarGold, StarSilver, StarRed }

    public XmasDecoType m_decoType;

    protected override ContainerSpawnerData? RewardOf(Spawner spawner) => spawner.Get<BottleSpawnerData>();
    /// <summary>
    /// Sets the coin and gem chances to 1 or 0 after the draw, which the bauble and the pudding
    /// leave as they were.
    /// </summary>
    protected override void OnRewardDrawn() => PayWhatWasDrawn();

    protected override SceneObject[] Pieces => m_decoType switch
    {
        XmasDecoType.Candy => App.ms_particleManager.m_candyGibs,
        XmasDecoType.Choccy => App.ms_particleManager.m_chocolateGibs,
        XmasDecoType.StarGold => App.ms_particleManager.m_starGoldGibs,
        XmasDecoType.StarSilver => App.ms_particleManager.m_starSilverGibs,
        _ => App.ms_particleManager.m_starRedGibs,
    };

    /// <summary>Burning ones go without a sound.</summary>
    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        // The status is read before the base call, which may change it.
        if (!Status.IsBurning && !Status.diedWhileIgnited) PlaySound(SoundPlayer.SoundEffect.sfx_BaubleExplode);
        return base.OnBitten(eater, killStyle, killAccumulator);
    }
}

/// <summary>Bursts at once into bits of its shell.</summary>
public sealed class EasterEggEdible : ContainerEdible
{
    /// <summary>
    /// Works by side effect: it sets the coins directly and returns null, so OnStart makes no draw,
    /// leaves the points alone and does not call OnRewardDrawn. An egg whose spawner has 50 coins
    /// gets 50, while gems, health and chances keep their earlier values.
    /// </summary>
    protected override ContainerSpawnerData? RewardOf(Spawner spawner)
    {
        if (spawner.Get<EasterEggSpawnerData>() is { } egg) m_coinsForKilling = egg.m_coins;
        return null;
    }

    protected override SceneObject[] Pieces => App.ms_particleManager.m_easterEggGibs;
    protected override bool BurstsAtOnce => true;
}
