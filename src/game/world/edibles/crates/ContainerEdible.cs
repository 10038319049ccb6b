/*
 * Draws a container's reward when it starts and adds a shower of small pieces to its remains when
 * it bursts. OnStart asks the subclass for the spawner's data through RewardOf, stores the drawn
 * amounts in the kill fields and lets OnRewardDrawn adjust them before the base start runs.
 * SpawnGibs throws what the subclass names in Pieces, one a frame or all at once, as BurstsAtOnce
 * says.
 */
namespace Brinefang;

/// <summary>Something that is no creature: its spawner says what it holds, and it bursts into pieces of its own.</summary>
public abstract class ContainerEdible : Edible
{
    const int NumPieces = 15;

    protected override void OnStart()
    {
        m_canSwitchToShinyMaterial = false;
        // If the link, the spawner or its data is missing, nothing is drawn and this block leaves
        // the kill fields as they are.
        if (Get<SpawnedObject>() is { } link && link.spawner is var spawner && spawner && RewardOf(spawner) is var reward && reward)
        {
            m_pointsForKilling = reward.m_points;
            reward.GetReward(out m_coinsForKilling, out m_gemsForKilling, out m_healthForKilling);
            OnRewardDrawn();
        }
        base.OnStart();
    }

    /// <summary>The data on its spawner, if any.</summary>
    protected abstract ContainerSpawnerData? RewardOf(Spawner spawner);
    protected virtual void OnRewardDrawn() { }

    /// <summary>For containers that pay exactly what was drawn, whatever their template says of chances.</summary>
    protected void PayWhatWasDrawn()
    {
        // A draw of 50 coins and no gems gives factors of 1 and 0.
        m_chanceOfCoinsFactor = m_coinsForKilling > 0 ? 1 : 0;
        m_chanceOfGemsFactor = m_gemsForKilling > 0 ? 1 : 0;
    }

    protected abstract SceneObject[] Pieces { get; }
    protected virtual bool BurstsAtOnce => false;
    internal override bool AlwaysBursts => true;

    public override void SpawnGibs()
    {
        base.SpawnGibs();
        // The position is taken now, so pieces of later frames still start where the container
        // burst.
        var pieces = ThrowPieces(Pieces, position);
        // Stepping through by hand skips the waits between frames, so the whole shower appears
        // within this call.
        if (BurstsAtOnce) while (pieces.MoveNext()) { }
        else App.ms_spawnerManager.Run(pieces);
    }

    /// <summary>One in each frame.</summary>
    static System.Collections.IEnumerator ThrowPieces(SceneObject[] pieces, Vector3 from)
    {
        var shared = new AutoDeleter.SharedData();
        // Templates are used in turn: with 4 of them, the first three are thrown four times and
        // the last three times. An empty array throws nothing.
        for (var i = 0; i < NumPieces && pieces.Length > 0; i++)
        {
            ThrowPiece(pieces[i % pieces.Length], from, shared);
            yield return null;
        }
    }

    static void ThrowPiece(SceneObject template, Vector3 from, AutoDeleter.SharedData shared)
    {
        var away = Rng.InsideUnitSphere;
        var piece = App.ms_spawnerManager.Spawn(template, null, from + Maths.Normalized(away) * 0.5f, Quaternion.Identity);
        piece.GetOrAdd<AutoDeleter>().Initialize(shared);
        var body = piece.GetOrAdd<Body>();
        body.UseGravity = false;
        body.Velocity = away * 2;
        body.AngularVelocity = Rng.OnUnitSphere * (Rng.Range(-150f, 150f) * Maths.Radians);
    }
}
