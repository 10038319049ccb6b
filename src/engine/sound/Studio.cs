namespace Keel;

/// <summary>Works out sounds in the background: short ones and songs side by side, so that no bite waits for the music.</summary>
static class Studio
{
    static readonly Desk sounds = new(), songs = new();

    /// <summary>Nothing is worked out ahead where nobody listens, as in most tests.</summary>
    public static bool Open { get; set; }

    /// <summary>Urgent ones go first.</summary>
    public static void Request(Samples samples, bool urgent = true) => (samples.IsLong ? songs : sounds).Add(samples, urgent);

    sealed class Desk
    {
        readonly PriorityQueue<Samples, int> wanted = new();
        bool busy;

        public void Add(Samples samples, bool urgent)
        {
            lock (wanted)
            {
                wanted.Enqueue(samples, urgent ? 0 : 1);
                if (busy) return;
                busy = true;
            }
            new Thread(Work) { IsBackground = true, Name = "Studio", Priority = ThreadPriority.BelowNormal }.Start();
        }

        void Work()
        {
            while (Next() is { } samples) samples.Render();
        }

        Samples? Next()
        {
            lock (wanted)
            {
                if (wanted.TryDequeue(out var samples, out _)) return samples;
                busy = false;
                return null;
            }
        }
    }
}
