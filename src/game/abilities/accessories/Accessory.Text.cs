/*
 * Turns the effects of an accessory into a line for the player. GetItemText collects localised
 * entries in a fixed order, passing over what is zero or off, and Closed ends the colour of each
 * before they are joined. It reads authored percentages, so it belongs before TurnIntoFactors:
 * afterwards an effect of 0 would show as +1%.
 */
namespace Brinefang;

public partial class Accessory
{
    public partial class GameplayEffects
    {
        /// <summary>All that it does, in one line of coloured texts.</summary>
        public string GetItemText()
        {
            var entries = new List<string>();
            Tell("POINTS_MULTIPLIER", m_pointsMultiplier, "%");
            Tell("SURVIVAL_BONUS", m_survivalBonus, "%");
            Tell("GOLD", m_gold, "%");
            // Less drain is the gain to show, so -15 is told as +15%.
            Tell("HEALTH_DRAIN", -m_healthDrain, "%");
            Tell("FOOD", m_food, "%");
            Tell("GOLD_RUSH_DURATION", m_goldRushDuration, "s");
            Tell("GEMFISH_FREQUENCY", m_gemFishFrequency, "%");
            Tell("BOOST_BONUS", m_boostBonus, "%");
            Tell("BOOST_SPEED_BONUS", m_boostSpeedBonus, "%");
            Tell("BOOST_RECHARGE", m_boostRechargeSpeed, "%");
            Tell("SPEED_BONUS", m_speedBonus, "%");
            if (m_fly) Add("FLIGHT", "[-]");
            foreach (var immunity in Immunities()) Add(immunity);
            // Not through Tell, which would put a plus before the number: -20 shows as -20%.
            if (m_gravityScale != 0) Add("GRAVITY", $" {m_gravityScale}%[-]");
            Tell("OCEANA_SPAWN_BONUS", m_spawnerResetCoolDownModifier, "%");
            if (m_freeContinues != 0) Add("EXTRA_LIFE", $" {m_freeContinues}[-]");
            if (m_mineEater) Add("MINELAUNCH");
            // Authored as a fraction: 0.1 shows as +10%.
            Tell("GROWTH", m_growthMultiplier * 100, "%");
            // These keys are complete and get no prefix. Where there are any, their texts take the
            // place of the camera zoom's.
            if (m_extraEffect != "") entries.AddRange(m_extraEffect.Split(',').Select(Localization.Get));
            else if (m_cameraZoomOutMultiplier != 0) Add("CAMERA_ZOOM", $" {m_cameraZoomOutMultiplier}%[-]");
            return Localization.List(entries.Select(Closed));

            void Add(string key, string value = "") => entries.Add(Localization.Get("GAMEPLAY_EFFECT_" + key) + value);

            void Tell(string key, float value, string unit)
            {
                if (value != 0) Add(key, $"+{value}{unit}[-]");
            }
        }

        IEnumerable<string> Immunities()
        {
            if (m_iceImmunity && m_fireImmunity && m_electricityImmunity && m_roboMineImmunity) yield return "SPECIAL_SHARK_ABILITY_IMMUNITY";
            else if (m_fireImmunity && m_explosionImmunity) yield return "FIRE_AND_EXPLOSION_IMMUNITY";
            else
            {
                if (m_iceImmunity) yield return "ICE_IMMUNITY";
                if (m_electricityImmunity) yield return "ELECTRICITY_IMMUNITY";
                if (m_fireImmunity) yield return "FIRE_IMMUNITY";
                if (m_explosionImmunity) yield return "EXPLOSION_IMMUNITY";
                if (m_roboMineImmunity) yield return "ROBO_MINE_IMMUNITY";
            }
            if (m_projectileImmunity) yield return "PROJECTILE_IMMUNITY";
        }

        static string Closed(string entry)
        {
            entry = Localization.ReplaceColorTags(entry);
            // An entry added without "[-]", such as an immunity, can open a colour that nothing
            // ends, and it would run on into the next entry.
            var isOpen = entry.Contains("<color", StringComparison.OrdinalIgnoreCase) && !entry.Contains("</color>", StringComparison.OrdinalIgnoreCase);
            return isOpen ? entry + "</color>" : entry;
        }
    }
}
