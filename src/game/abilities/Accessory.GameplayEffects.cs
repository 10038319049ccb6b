namespace Brinefang;

public partial class Accessory
{
    /// <summary>What worn things change in a run. Percentages as authored; the sum of a run holds factors instead.</summary>
    public class GameplayEffects
    {
        public float m_pointsMultiplier, m_survivalBonus, m_gold;

        /// <summary>Below 0 the shark gets hungry later.</summary>
        public float m_healthDrain;
        public float m_food;
        public float m_boostBonus, m_boostSpeedBonus, m_boostRechargeSpeed;
        public float m_speedBonus;
        public float m_gravityScale;
        public float m_cameraZoomOutMultiplier;

        /// <summary>Seconds.</summary>
        public float m_goldRushDuration;

        /// <summary>Percentage points of the chance that a spawner makes one.</summary>
        public float m_gemFishFrequency;

        /// <summary>Percent by which fish come back sooner.</summary>
        public float m_spawnerResetCoolDownModifier;

        /// <summary>A fraction: 0.1 grows by a tenth more.</summary>
        public float m_growthMultiplier;
        public int m_freeContinues;

        /// <summary>Which spawners get how many more percentage points of chance; the two lists go together.</summary>
        public List<TypeAttributes.TypeID> m_spawnChanceModifierTypes = [];
        public List<float> m_spawnChanceModifierAmounts = [];

        public bool m_iceImmunity, m_fireImmunity, m_explosionImmunity, m_electricityImmunity, m_projectileImmunity;
        public bool m_deepAndBeachImmunity, m_roboMineImmunity;
        public bool m_mineEater;
        public bool m_fly;

        /// <summary>Text keys of what else it does, with commas between them.</summary>
        public string m_extraEffect = "";
        public SceneObject? m_TrailPrefab;
    }
}
