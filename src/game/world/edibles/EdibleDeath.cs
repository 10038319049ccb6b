/*
 * Carries out a death in the way that the kill style asks for. Begin chooses between holding the
 * edible in a mouth, letting it vanish with a puff, and bursting it on the spot. A held one is
 * described by edible.hold, which is filled here and then read and moved each frame by UpdateDying
 * in EdibleBase. SwitchToCorpse hands that hold to a corpse and removes the edible, while a burst
 * makes its corpse at once, with an empty hold.
 */
using static Brinefang.Edible;

namespace Brinefang;

/// <summary>How an edible dies, in a mouth or where it is, and what is left of it.</summary>
public sealed class EdibleDeath(Edible edible)
{
    internal void Begin(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        switch (killStyle)
        {
            case KillStyle.normal: HoldInMouth(eater, killAccumulator); break;
            case KillStyle.instakill: VanishInMouth(eater); break;
            default: Burst(eater, killAccumulator); break;
        }
    }

    /// <summary>Held and dragged by the mouth, shaken and swallowed.</summary>
    void HoldInMouth(Eater? eater, KillAccumulator killAccumulator)
    {
        // UpdateDying removes the edible as soon as it finds no attacker, so a normal kill without
        // an eater shows no drag.
        edible.hold.attacker = eater;
        if (!edible.m_dontAttachToEater && eater && eater.mouthPoint is var mouth && mouth)
        {
            edible.Object.SetParent(mouth.Object);
            // Read after SetParent, so that it is relative to the mouth; DragDown moves it towards
            // zero from there.
            edible.hold.localPos = edible.Transform.LocalPosition;
            TurnForSwallowing();
        }
        StopLiving(eater, killAccumulator);
        if (edible.Status.IsStone()) Crumble(edible.position);
        else if (!edible.m_noBloodOrGibs && eater) eater.LitresOfBloodToEmit = MathF.Max(eater.LitresOfBloodToEmit + edible.m_growthForKilling * 1000, 6);
        if (GameLogic.m_extraGore && !IsPlayersGoldRush) edible.SpawnGibs();
    }

    /// <summary>
    /// Picks the yaw that TurnToMouth works towards. localRot has to be set before the switch,
    /// because IsTurnedFrom measures from it. With swallowClosest, a yaw of 120 is more than 90
    /// degrees from 0 and goes to 180, while 60 goes to 0. With swallowSideways, 200 is 110 degrees
    /// from 90 and goes to 270.
    /// </summary>
    void TurnForSwallowing()
    {
        if (edible.m_rotateToAttackerMouth == RotateToMouthType.no) return;
        edible.hold.rotateToMouth = true;
        edible.hold.localRot = edible.Transform.LocalRotation;
        edible.hold.wantedRot = Maths.FromEuler(0, edible.m_rotateToAttackerMouth switch
        {
            RotateToMouthType.swallowHead => 180,
            RotateToMouthType.swallowClosest when IsTurnedFrom(0) => 180,
            RotateToMouthType.swallowSideways => IsTurnedFrom(90) ? 270 : 90,
            _ => 0,
        }, 0);

        bool IsTurnedFrom(float yaw) => Maths.Angle(edible.hold.localRot, Maths.FromEuler(0, yaw, 0)) > 90;
    }

    /// <summary>Gone at once, with a puff before the mouth; special finds fly to the screen.</summary>
    void VanishInMouth(Eater? eater)
    {
        // Has to come before the branches below, since a human's object is switched off there.
        if (UIHudManager.Instance is { } hud && hud.m_edibleVisualiser) hud.m_edibleVisualiser.Capture(edible.Object);
        var at = edible.position;
        // Keeps the puff within 1 unit of the mouth: for an edible 5 units away it appears 1 unit
        // out on the line between them, for one 0.4 away at its own place.
        if (eater && eater.mouthPoint is var mouth && mouth) at = mouth.Position + Shortened(at - mouth.Position, 1);

        if (edible.Status.IsStone()) Crumble(at);
        else if (edible.TypeAttributes is { } attributes && attributes.OwnsToSpecie(TypeAttributes.Species.human))
        {
            edible.Object.SetActive(false);
            if (App.ms_particleManager) App.ms_particleManager.EmitHumanEatParticle(at);
        }
        else if (!edible.m_noBloodOrGibs) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, at);

        static Vector3 Shortened(Vector3 way, float longest) => way.Length() > longest ? Maths.Normalized(way) * longest : way;
    }

    /// <summary>Bursts where it is.</summary>
    void Burst(Eater? eater, KillAccumulator killAccumulator)
    {
        StopLiving(eater, killAccumulator);
        if (edible.Status.IsStone()) Crumble(edible.position);
        else if (eater && eater.isBaby && eater.GetInParents<BabyShark>() is { } baby && baby.m_smokeWhenKill)
            ParticleManager.EmitBatchedParticle(ParticleManager.ID.batSmoke, edible.position);
        else if (!edible.m_noBloodOrGibs) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, edible.position);
        if (edible.AlwaysBursts || (GameLogic.m_extraGore && !GameLogic.reasonableGore)) edible.SpawnGibs();
        // No attacker, so no mouth holds this corpse. It needs new and not default, which would
        // leave both rotations as zero quaternions instead of identity.
        MakeCorpse(new EdibleBase.MouthHold());
    }

    /// <summary>Body, colliders, clips and behaviour all hear of its death.</summary>
    void StopLiving(Eater? eater, KillAccumulator killAccumulator)
    {
        // Physics must let go of the body, or it would work against the drag that sets its
        // transform.
        if (edible.Get<Body>() is { } body) body.Kinematic = true;
        if (edible.Link) edible.Link.physicsCull = false;
        VelkUtilities.DisableAllColliders(edible.Object);
        if (edible.GetInChildren<AnimControl>() is { } clips) clips.PlayDie(beached: false);
        if (edible.Get<MovementControl>() is { } movement) movement.Enabled = false;
        if (edible.Ai) edible.Ai.OnBitten(eater, killAccumulator);
    }

    /// <summary>
    /// The size follows growth within limits: 0.002 gives 0.5, 0.01 gives 1 and 0.05 gives 1.5.
    /// </summary>
    void Crumble(Vector3 at) =>
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.rockCrumbling, at, Math.Clamp(edible.m_growthForKilling * 100, 0.5f, 1.5f));

    /// <summary>Where no corpses may be seen, it is just gone.</summary>
    internal void SwitchToCorpse()
    {
        // The corpse is made first, because it takes its place, turn and hold from the edible that
        // Remove then kills.
        MakeCorpse(edible.hold);
        edible.Remove();
    }

    void MakeCorpse(in EdibleBase.MouthHold held)
    {
        if (!edible.m_corpsePrefab || !(edible.m_forceShowCorpse || MiscManager.IsCorpseAllowed)) return;
        var corpse = edible.m_corpsePrefab.Instantiate(position: edible.position, rotation: edible.Transform.Rotation).Get<Corpse>();
        if (corpse) corpse.Init(edible.Transform, held, edible.m_swallowSpeedScale, held.isBeingSwallowed && edible.m_useSwallowShader, edible.m_noBloodOrGibs);
    }

    /// <summary>Pieces that fly off; how many depends on its size and on the player's taste.</summary>
    internal void SpawnGibs()
    {
        if (edible.m_noBloodOrGibs) return;
        var (size, extra) = (edible.m_gibSpawn, GameLogic.m_extraGore);
        if (size == GibSpawnType.none && !extra) return;
        // Only extra gore gets this far with size none; without a corpse prefab a single small
        // piece is left.
        if (size == GibSpawnType.none && !edible.m_corpsePrefab)
        {
            ParticleManager.SpawnGibs(1, edible.position, 0.2f, 0.5f, checkBlood: true);
            return;
        }
        var (count, radius, scale) = size switch
        {
            GibSpawnType.small => (2, 0.05f, 0.75f),
            GibSpawnType.medium => (4, 0.2f, 1f),
            _ => (6, 0.6f, 1.5f),
        };
        // The cap comes before the tripling: a large edible with extra gore gives 3 * 3 = 9 pieces
        // when capped and 6 * 3 = 18 otherwise.
        if (App.LowOrMediumDevice || GameLogic.reasonableGore) count = Math.Min(count, 3);
        if (extra) (count, radius) = (count * 3, radius * 4);
        ParticleManager.SpawnGibs(count, edible.position, radius, scale, checkBlood: true);
    }
}
