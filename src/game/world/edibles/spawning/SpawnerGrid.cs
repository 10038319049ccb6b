namespace Brinefang;

/// <summary>Spawners lie in the cells of two grids, so that a frame only wakes those around the camera.</summary>
sealed class SpawnerGrid
{
    const float CellsPerUnit = 0.06666667f;   // cells of 15 units

    /// <summary>From this depth on a spawner belongs to the background.</summary>
    const float BackgroundGridZThreshold = 20;

    /// <summary>Units of depth: so that nobody sees the first ones appear.</summary>
    const float Margin = 15;

    Bounds m_worldBounds, m_known;
    int m_gridSizeX, m_gridSizeY;
    List<Spawner>?[,] m_grid = new List<Spawner>?[0, 0], m_backgroundGrid = new List<Spawner>?[0, 0];
    int m_checkFrameID;

    /// <summary>What the camera sees where a spawner of the background stands, and the larger part in which things live.</summary>
    readonly FastBounds2D screenThere = new(), nearThere = new();

    int Column(float x) => (int)((x - m_worldBounds.Min.X) * CellsPerUnit);
    int Row(float y) => (int)((y - m_worldBounds.Min.Y) * CellsPerUnit);

    /// <summary>Makes room for one more, from the next building on.</summary>
    public void Include(Spawner spawner) => m_known = m_known.With(spawner.bounds.ToBounds());

    /// <summary>Built anew after each load of scenes that bring spawners.</summary>
    public void Build(List<Spawner> spawners)
    {
        m_worldBounds = m_known;
        m_gridSizeX = (int)(m_worldBounds.Size.X * CellsPerUnit) + 1;
        m_gridSizeY = (int)(m_worldBounds.Size.Y * CellsPerUnit) + 1;
        m_grid = new List<Spawner>?[m_gridSizeX, m_gridSizeY];
        m_backgroundGrid = new List<Spawner>?[m_gridSizeX, m_gridSizeY];
        foreach (var spawner in spawners) FileSpawner(spawner);
    }

    void FileSpawner(Spawner spawner)
    {
        var place = spawner.GetTransform().Position;
        var grid = place.Z < BackgroundGridZThreshold ? m_grid : m_backgroundGrid;
        var (x0, y0, x1, y1) = spawner.insertIntoMultipleGridCells
            ? (spawner.bounds.x0, spawner.bounds.y0, spawner.bounds.x1, spawner.bounds.y1)
            : (place.X, place.Y, place.X, place.Y);
        var (left, right) = Within(Column(x0), Column(x1), m_gridSizeX);
        var (bottom, top) = Within(Row(y0), Row(y1), m_gridSizeY);
        for (var x = left; x <= right; x++)
            for (var y = bottom; y <= top; y++)
                (grid[x, y] ??= []).Add(spawner);

        static (int, int) Within(int first, int last, int size) => (Math.Clamp(first, 0, size - 1), Math.Clamp(last, 0, size - 1));
    }

    public void WakeSpawners()
    {
        WakeSpawners(m_grid, CameraView.keepAliveWorldBoundsFast, CameraView.screenWorldBoundsFast);
        WakeSpawners(m_backgroundGrid, CameraView.KeepAliveBackgroundBounds, CameraView.ScreenBackgroundBounds);
    }

    void WakeSpawners(List<Spawner>?[,] grid, FastBounds2D near, FastBounds2D screen)
    {
        var (left, right) = (Column(near.x0) - 1, Column(near.x1) + 1);
        var (bottom, top) = (Row(near.y0) - 1, Row(near.y1) + 1);
        if (left >= m_gridSizeX || right < 0 || bottom >= m_gridSizeY || top < 0) return;

        m_checkFrameID++;
        for (var y = Math.Max(bottom, 0); y <= Math.Min(top, m_gridSizeY - 1); y++)
            for (var x = Math.Max(left, 0); x <= Math.Min(right, m_gridSizeX - 1); x++)
                if (grid[x, y] is { } cell) Visit(cell, near, screen);
    }

    void Visit(List<Spawner> cell, FastBounds2D near, FastBounds2D screen)
    {
        foreach (var spawner in cell)
        {
            if (!spawner || spawner.checkID == m_checkFrameID || !spawner.Object.Active) continue;
            spawner.checkID = m_checkFrameID;
            if (spawner.state == Spawner.State.dead) continue;
            if (!spawner.CanSpawn() || IsOutsideLiveEventWindow(spawner)) spawner.WaitUntilOffScreen = true;
            else if (!spawner.bounds.Intersects(near)) continue;
            else if (near == CameraView.keepAliveWorldBoundsFast) TendTo(spawner, screen);
            else if (LookAt(spawner.GetTransform().Position.Z).Intersects(spawner.bounds)) TendTo(spawner, screenThere);
        }
    }

    /// <summary>The rectangles of the background are those of its far end; the nearer, the less is seen.</summary>
    FastBounds2D LookAt(float depth)
    {
        var share = Math.Clamp((depth + Margin) / CameraView.BackgroundDepth, 0, 1);
        Between(CameraView.screenWorldBoundsFast, CameraView.ScreenBackgroundBounds, screenThere);
        Between(CameraView.keepAliveWorldBoundsFast, CameraView.KeepAliveBackgroundBounds, nearThere);
        return nearThere;

        void Between(FastBounds2D a, FastBounds2D b, FastBounds2D into) => into.SetMinMax(
            Maths.Lerp(a.x0, b.x0, share), Maths.Lerp(a.y0, b.y0, share), Maths.Lerp(a.x1, b.x1, share), Maths.Lerp(a.y1, b.y1, share));
    }

    /// <summary>One that could not spawn in view waits until it has been out of view.</summary>
    static void TendTo(Spawner spawner, FastBounds2D screen)
    {
        spawner.KeepAliveTick();
        if (spawner.Enabled) return;
        if (!spawner.bounds.Intersects(screen)) spawner.WaitUntilOffScreen = false;
        else if (!spawner.WaitUntilOffScreen && spawner.state is Spawner.State.waiting or Spawner.State.sleeping) spawner.OnActivated();
    }

    static bool IsOutsideLiveEventWindow(Spawner spawner) =>
        App.ms_gameLogic && App.ms_gameLogic.m_liveEventSession is { } session && session.active.GetValue() &&
        (session.m_activeTime < spawner.m_minLiveEventSessionActiveTime || session.m_activeTime > spawner.m_maxLiveEventSessionActiveTime);
}
