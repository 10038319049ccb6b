namespace Brinefang;

public partial class AreaTransitionManager
{
    public enum Area
    {
        None, MainMap, Arctic, AlienWorld, CrabCave, VolcanoIsland, Titanic, Hyperspace,
    }

    /// <summary>How the shark comes to an area.</summary>
    public sealed record AreaTransition
    {
        /// <summary>Where it arrives.</summary>
        public Vector3 targetPos;
        public Area area;

        /// <summary>Bursts where it vanishes and where it appears.</summary>
        public ParticleManager.ID m_particleEffect = ParticleManager.ID.none;

        /// <summary>Seconds that it may stay; 0 without end.</summary>
        public float m_timeRestriction;

        public bool IsTimedTransition => m_timeRestriction > 0;
    }
}
