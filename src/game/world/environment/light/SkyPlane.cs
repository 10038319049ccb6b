namespace Brinefang;

/// <summary>Lets the sky pass by as the camera moves, and keeps it on the water.</summary>
public sealed class SkyPlane : Component
{
    /// <summary>Scale and offset of the picture, as shaders read them.</summary>
    const string TextureTransform = "_MainTex_ST";

    public float m_underwaterUScrollRate = 1;

    MaterialValues values = new();
    float m_tileX, m_waterHeight;

    protected override void OnCreate()
    {
        if (Get<MeshRenderer>() is { } sky && sky.DrawnMaterial is { } material) values = material.Values;
        m_tileX = values.Has(TextureTransform) ? values.Vector(TextureTransform).X : 1;
        m_waterHeight = GameLogic.WaterHeight;
    }

    protected override void OnEnable()
    {
        var day = NightDayEffect.Instance;
        if (!day) return;
        day.FindSkyMaterial();
        day.CheckIsDarkness();
    }

    protected override void OnLateUpdate()
    {
        values.Set(TextureTransform, new Vector4(m_tileX, 1, m_tileX * m_underwaterUScrollRate * CameraView.position.X, 0));
        if (GameLogic.WaterHeight == m_waterHeight) return;
        Transform.Position += Transform.Forward * (GameLogic.WaterHeight - m_waterHeight);
        m_waterHeight = GameLogic.WaterHeight;
    }
}
