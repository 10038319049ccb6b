/*
 * Holds the effects of one accessory or the sum of a run, and works on most of them by reflection:
 * one loop serves the public floats, another the public bools. The free continues, the lists and
 * the trail are outside those loops and need lines of their own. Configuration can overwrite
 * single values. A total wants Reset first, then AddTo from each worn thing, then TurnIntoFactors
 * once; after that its percentages are multipliers, and neither AddTo nor IsAllZero fits it any
 * more.
 */
using System.Reflection;

namespace Brinefang;

public partial class Accessory
{
    /// <summary>What worn things change in a run. Percentages as authored; the sum of a run holds factors instead.</summary>
    public partial class GameplayEffects
    {
        public float m_pointsMultiplier, m_survivalBonus, m_gold;

        /// <summary>Below 0 the shark gets hungry later.</summary>
        public float m_healthDrain;
        public float m_food;
        public float m_boostBonus, m_boostSpeedBonus, m_boostRechargeSpeed;
        public float m_speedBonus;
        /// <summary>
        /// Percent by which gravity changes: -20 becomes the factor 0.8, and 0 becomes 1.
        /// </summary>
        public float m_gravityScale;
        /// <summary>
        /// The one float that AddTo doesn't sum. A total stands at 0 after Reset, so a negative
        /// value has no effect on it.
        /// </summary>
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

        /// <summary>
        /// GetFields finds public fields only, which leaves out these private tables. A new public
        /// float joins the sum, the reset and the zero check by itself, as a bool does through the
        /// flags.
        /// </summary>
        static readonly FieldInfo[] numbers = Array.FindAll(typeof(GameplayEffects).GetFields(), static field => field.FieldType == typeof(float));
        static readonly FieldInfo[] flags = Array.FindAll(typeof(GameplayEffects).GetFields(), static field => field.FieldType == typeof(bool));

        /// <summary>What the configuration may change, by its names there; documents begin them with a small letter.</summary>
        static readonly (string Key, FieldInfo Field)[] configurable =
        [
            Named("PointsMultiplier", nameof(m_pointsMultiplier)), Named("SurvivalBonus", nameof(m_survivalBonus)), Named("Gold", nameof(m_gold)),
            Named("HealthDrain", nameof(m_healthDrain)), Named("Food", nameof(m_food)), Named("GoldRushDuration", nameof(m_goldRushDuration)),
            Named("GemFishFrequency", nameof(m_gemFishFrequency)), Named("BoostBonus", nameof(m_boostBonus)),
            Named("BoostSpeedBonus", nameof(m_boostSpeedBonus)), Named("SpeedBonus", nameof(m_speedBonus)),
            Named("IceImmunity", nameof(m_iceImmunity)), Named("FireImmunity", nameof(m_fireImmunity)),
            Named("ExplosionImmunity", nameof(m_explosionImmunity)), Named("ElectricityImmunity", nameof(m_electricityImmunity)),
            Named("ProjectileImmunity", nameof(m_projectileImmunity)), Named("DeepPreasureBeachImmunity", nameof(m_deepAndBeachImmunity)),
            Named("RoboMineImmunity", nameof(m_roboMineImmunity)), Named("SpawnCooldownModifier", nameof(m_spawnerResetCoolDownModifier)),
            Named("GravityReductionFactor", nameof(m_gravityScale)), Named("FreeContinues", nameof(m_freeContinues)),
            Named("CameraZoomOutMultiplier", nameof(m_cameraZoomOutMultiplier)), Named("MineEater", nameof(m_mineEater)),
            Named("GrowthMultiplier", nameof(m_growthMultiplier)),
        ];

        /// <summary>
        /// A name without a public field would give null here and fail only when configuration is
        /// applied; nameof in the table guards against that.
        /// </summary>
        static (string, FieldInfo) Named(string key, string field) => (key, typeof(GameplayEffects).GetField(field)!);

        /// <summary>
        /// The value that a field has now goes along as the default for its key. The double is cast
        /// because SetValue refuses a boxed double for a float field. The last arm casts whatever
        /// is neither float nor int to bool, so a field of another type in the table would throw.
        /// </summary>
        public void ApplyRemoteConfigOnAccessory(RemoteConfigManager provider, string keyPrefix)
        {
            foreach (var (key, field) in configurable)
                field.SetValue(this, field.GetValue(this) switch
                {
                    float number => (float)provider.GetVariableDouble(keyPrefix + key, number),
                    int count => provider.GetVariableInt(keyPrefix + key, count),
                    var flag => provider.GetVariableBoolean(keyPrefix + key, (bool)flag!),
                });
        }

        public void ApplyContentChangesOnAccessory(NestedDictionary content)
        {
            foreach (var (name, field) in configurable)
            {
                // PointsMultiplier is looked up as pointsMultiplier; the rest of the name stays.
                var key = char.ToLowerInvariant(name[0]) + name[1..];
                field.SetValue(this, field.GetValue(this) switch
                {
                    float number => content.GetFloat(key, number),
                    int count => content.GetInt(key, count),
                    var flag => content.GetBool(key, (bool)flag!),
                });
            }
        }

        /// <summary>There is nothing to tell about it.</summary>
        public bool IsAllZero() =>
            m_freeContinues == 0 && m_extraEffect == "" && !m_TrailPrefab &&
            Array.TrueForAll(numbers, field => (float)field.GetValue(this)! == 0) && !Array.Exists(flags, field => (bool)field.GetValue(this)!);

        public void Reset()
        {
            foreach (var field in numbers) field.SetValue(this, 0f);
            foreach (var field in flags) field.SetValue(this, false);
            m_freeContinues = 0;
            // Emptied, not replaced: whoever holds the same list sees it empty too.
            m_spawnChanceModifierTypes.Clear();
            m_spawnChanceModifierAmounts.Clear();
            m_TrailPrefab = null;
        }

        /// <summary>Numbers are summed, flags and lists joined; of views the widest wins, of trails the first.</summary>
        public void AddTo(GameplayEffects total)
        {
            // Taken before the loop, because the zoom is a float as well and gets added up there:
            // 10 and 15 make 25, and the line after the loops puts 15 back.
            var widest = MathF.Max(total.m_cameraZoomOutMultiplier, m_cameraZoomOutMultiplier);
            foreach (var field in numbers) field.SetValue(total, (float)field.GetValue(total)! + (float)field.GetValue(this)!);
            foreach (var field in flags) field.SetValue(total, (bool)field.GetValue(total)! || (bool)field.GetValue(this)!);
            total.m_cameraZoomOutMultiplier = widest;
            total.m_freeContinues += m_freeContinues;
            // Both lists grow in the same order, so that one index still means one pair. A type
            // that two things name stays in twice.
            total.m_spawnChanceModifierTypes.AddRange(m_spawnChanceModifierTypes);
            total.m_spawnChanceModifierAmounts.AddRange(m_spawnChanceModifierAmounts);
            if (!total.m_TrailPrefab) total.m_TrailPrefab = m_TrailPrefab;
        }

        /// <summary>Once summed: 15 percent become 1.15.</summary>
        public void TurnIntoFactors()
        {
            // A second call would take 1.15 for a percentage and make 1.0115 of it. Gold rush
            // duration, gem fish, spawner cooldown and growth are not converted and keep their
            // authored units.
            Turn(ref m_pointsMultiplier, ref m_survivalBonus, ref m_gold, ref m_food, ref m_gravityScale);
            Turn(ref m_boostBonus, ref m_boostSpeedBonus, ref m_boostRechargeSpeed, ref m_speedBonus, ref m_cameraZoomOutMultiplier);
            m_healthDrain = Util.ScaleFromPercClamped(m_healthDrain);

            static void Turn(ref float a, ref float b, ref float c, ref float d, ref float e) => (a, b, c, d, e) = (
                Util.ScaleFromPerc(a), Util.ScaleFromPerc(b), Util.ScaleFromPerc(c), Util.ScaleFromPerc(d), Util.ScaleFromPerc(e));
        }
    }
}
