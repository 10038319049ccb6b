/*
 * Runs one loop for each wave entry that passes Validate: wait a random cooldown, spawn a wave
 * beside the camera, repeat. OnEnable starts the loops, and switching on or off advances m_round,
 * by which a loop learns that its time is over. The flyers are spawned without a spawner; the
 * SpawnedBird added to each removes it later, once it is out of view.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Sends flyers across the sky in waves, each kind by a clock of its own.</summary>
public class AlienAirSpawner : Component
{
    const float LowestBelowSpawn = 5;   // units that a flyer may sink

    /// <summary>One kind of wave.</summary>
    public class WaveInfo
    {
        public SceneObject? Prefab;
        public int NumSpawnedInWaveMin;
        public int NumSpawnedInWaveMax;
        public float WaveCooldownTimeMin;   // seconds
        public float WaveCooldownTimeMax;
        public int SpawnMinHeight;
        public int SpawnMaxHeight;

        /// <summary>
        /// The cooldown must be above zero so that a loop waits between its waves, and the check of
        /// Prefab is what lets SpawnAWave use it without another.
        /// </summary>
        public bool Validate() =>
            Prefab && NumSpawnedInWaveMin >= 0 && NumSpawnedInWaveMax >= NumSpawnedInWaveMin &&
            WaveCooldownTimeMin > 0 && WaveCooldownTimeMax >= WaveCooldownTimeMin && SpawnMaxHeight >= SpawnMinHeight;
    }

    public WaveInfo[] m_spawnObjectDatas = [];

    /// <summary>Counts the times it was switched: loops of an earlier time send one last wave.</summary>
    int m_round;

    protected override void OnEnable()
    {
        m_round++;
        if (m_spawnObjectDatas.Length == 0) VelkLogger.LogError($"No wave data is set on {Object.Path}");
        for (var i = 0; i < m_spawnObjectDatas.Length; i++)
        {
            if (m_spawnObjectDatas[i].Validate()) Run(SendWaves(m_spawnObjectDatas[i]));
            else VelkLogger.LogError($"Wave data of {Object.Path} failed validation for index: {i}");
        }
    }

    protected override void OnDisable() => m_round++;

    IEnumerator SendWaves(WaveInfo wave)
    {
        // Taken when the loop first runs, so OnEnable has to count up before Run. Started in round
        // 1, a loop finds 2 after a disable and 3 after the next enable, and so ends instead of
        // running on beside the new one.
        var round = m_round;
        do
        {
            yield return Wait.Seconds(Rng.Range(wave.WaveCooldownTimeMin, wave.WaveCooldownTimeMax));
            SpawnAWave(wave);
        }
        while (round == m_round);
    }

    static void SpawnAWave(WaveInfo wave)
    {
        for (var left = Rng.Range(wave.NumSpawnedInWaveMin, wave.NumSpawnedInWaveMax); left > 0; left--)
        {
            var place = new Vector3(BirdSpawner.GetSpawnToSideOfCamera().X, Rng.Range((float)wave.SpawnMinHeight, wave.SpawnMaxHeight), 0);
            var flyer = App.ms_spawnerManager.Spawn(wave.Prefab!, null, place, Quaternion.Identity);
            flyer.Add<SpawnedBird>();
            if (flyer.Get<AIAlienPelican>() is var pelican && !pelican) continue;
            pelican.MinHeight = wave.SpawnMinHeight - LowestBelowSpawn;
            pelican.FacingRight = place.X < CameraView.positionX;   // into the picture
            pelican.SetStateWander();
        }
    }
}
