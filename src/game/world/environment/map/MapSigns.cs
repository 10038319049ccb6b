namespace Brinefang;

/// <summary>Keeps a sign readable however far away the map is.</summary>
public sealed class MapObjectResizer : Component
{
    public Vector3 m_scaleMinOrtho = Vector3.One, m_scaleMaxOrtho = new(1, 1, 2);

    protected override void OnStart() => OnUpdate();

    protected override void OnUpdate()
    {
        if (MapCameraController.m_instance is { } camera) Transform.LocalScale = camera.OrthographicInterp(m_scaleMinOrtho, m_scaleMaxOrtho);
    }
}

/// <summary>A sign for something that can be found once; it is gone when the thing is.</summary>
public sealed class MapObject : Component
{
    protected override void OnStart()
    {
        if (HaveIBeenCollected()) Destroy(Object);
    }

    public bool HaveIBeenCollected()
    {
        if (Get<TypeAttributes>() is not { } sign || !App.ms_killManager) return false;
        return sign.ID switch
        {
            >= TypeAttributes.TypeID.collectableItem1 and <= TypeAttributes.TypeID.collectableItem15 => App.ms_killManager.HasFound(sign.ID),
            TypeAttributes.TypeID.easterEgg => DeletedSpawners.IsSpawnerPermanentlyDeleted("SP_EasterEgg_" + Name[(Name.IndexOf(':') + 1)..]),
            _ => false,
        };
    }
}

/// <summary>A ring that spreads from the shark again and again.</summary>
public sealed class MapRadarBleeper : Component
{
    public Vector3 m_startScale = new(0.1f);
    public Vector3 m_endScaleMinOrtho = new(0.6f), m_endScaleMaxOrtho = new(5);

    /// <summary>A frame.</summary>
    public Vector3 m_scaleRateMinOrtho = new(0.02f), m_scaleRateMaxOrtho = new(0.15f);

    Vector3 m_scale, m_endScale, m_scaleRate;

    protected override void OnStart()
    {
        var shark = GameLogic.ms_player.position;
        Transform.Position = shark with { Z = Transform.Position.Z };
        StartAgain();
    }

    protected override void OnUpdate()
    {
        if (m_scale.X <= m_endScale.X) m_scale += m_scaleRate;
        else StartAgain();
        Transform.LocalScale = m_scale;
    }

    void StartAgain()
    {
        if (MapCameraController.m_instance is not { } camera) return;
        m_scale = m_startScale;
        m_endScale = camera.OrthographicInterp(m_endScaleMinOrtho, m_endScaleMaxOrtho);
        m_scaleRate = camera.OrthographicInterp(m_scaleRateMinOrtho, m_scaleRateMaxOrtho);
    }
}

/// <summary>A beam that goes round.</summary>
public sealed class MapRadarSweeper : Component
{
    const float ViewOfFullSize = 50;

    /// <summary>Degrees a frame.</summary>
    public float m_sweepSpeed = 1;
    public bool m_shouldSweep = true;

    Camera? view;

    protected override void OnStart() => view = GetInParents<Camera>();

    protected override void OnUpdate()
    {
        if (!m_shouldSweep || !view) return;
        Transform.LocalScale = new Vector3(view.HalfHeight / ViewOfFullSize);
        Transform.Rotate(Vector3.UnitY, m_sweepSpeed);
    }
}

/// <summary>Gives the grid over the map finer cells as one comes closer.</summary>
public sealed class MapGridRetiler : Component
{
    const float Finest = 30;

    /// <summary>Half heights of the view from which on the cells are coarser.</summary>
    public float[] m_gridOrthoIntervals = [40, 90];
    public MeshRenderer m_grid = null!;

    protected override void OnStart() => RetileAtZoom(MapCameraController.m_defaultOrthoSize);

    public void RetileAtZoom(float orthoSize)
    {
        var from = m_gridOrthoIntervals.LastOrDefault(one => one <= orthoSize, Finest);
        m_grid.Material.Values.Set("_CellSize", from / ((orthoSize - from) / 10 + 5));
    }
}
