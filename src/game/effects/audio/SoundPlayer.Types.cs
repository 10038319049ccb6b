namespace Brinefang;

public partial class SoundPlayer
{
    /// <summary>How one sound is played.</summary>
    public sealed class SoundInfo
    {
        public SoundClip? m_audioClip;
        public bool m_loop;
        public float m_volume = 1;
        public float m_doppler;

        /// <summary>When too many sounds play, those with the highest numbers fall silent.</summary>
        public int m_priority = 128;

        /// <summary>May start anew on a source that still plays.</summary>
        public bool m_retrigger;

        /// <summary>Seconds until it may start anew, wherever that is: of coins that rain, each one would cut off the one before.</summary>
        public float m_rest;

        /// <summary>A request plays one of so many ids, this one being the first.</summary>
        public int m_randGroup;

        public bool m_isBGM;
        public bool m_isChatter;

        /// <summary>Pauses the music. It has to loop: only a jingle that is stopped brings the music back.</summary>
        public bool m_isJingle;

        /// <summary>Plays on while the run is paused.</summary>
        public bool m_pauseProof;

        /// <summary>Out of the pool; the source of something in the sea would keep the whole sea in memory.</summary>
        internal SoundSource? PlayingSource;

        /// <summary>In real time.</summary>
        internal double RestsUntil;
    }
}
