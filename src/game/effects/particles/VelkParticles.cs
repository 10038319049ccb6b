/*
 * Builds a single mesh of textured squares at the start, and no code here touches it afterwards.
 * OnStart needs a material and an atlas name, reads the picture positions from the atlas and only
 * then builds, because the squares take their texture places from those entries. Quality picks how
 * many of each kind there are. Whatever sets one speck apart from another is drawn at random here
 * and stored in the vertices, as colour and direction, for the shader.
 */
using System.Text.Json;

namespace Brinefang;

/// <summary>One picture in an atlas: its texels, and the same as parts of the texture.</summary>
public sealed record VelkParticleAtlasItem(string _Name, float _X, float _Y, float _Width, float _Height, float Size)
{
    /// <summary>
    /// Texels become shares of the texture: 128 in a size of 512 gives 0.25. The same size divides
    /// both axes, which fits a square atlas.
    /// </summary>
    public float _U => _X / Size;
    public float _V => _Y / Size;
    public float _U1 => (_X + _Width) / Size;
    public float _V1 => (_Y + _Height) / Size;
}

/// <summary>Bubbles and plankton as one mesh that is built once; its shader lets them drift and rise, always around the camera.</summary>
public sealed class VelkParticles : Component
{
    public enum eVelkParticleQualityLevel { eLowQuality, eMediumQuality, eHighQuality }

    /// <summary>
    /// These must equal the entry names in the atlas. If one is missing, that kind is left out
    /// without a message.
    /// </summary>
    const string Plankton = "plankton1_00.tif", Bubble = "bubble1.tif";

    public eVelkParticleQualityLevel _Quality;
    public string _AtlasName = "";
    public Material? _Material;

    // Where they begin
    public float _LowerWorldX, _UpperWorldX, _LowerWorldY, _UpperWorldY;

    public int _PlanktonCountLowQuiality, _PlanktonCountMediumQuality, _PlanktonCountHighQuality;
    public float _PlanktonSizeLowerLimit, _PlanktonSizeUpperLimit, _PlanktonLowerZLimit, _PlanktonUpperZLimit;
    public int _BubblesCountLowQuality, _BubblesCountMediumQuality, _BubblesCountHighQuality;
    public float _BubblesSizeLowerLimit, _BubblesSizeUpperLimit, _BubblesLowerZLimit, _BubblesUpperZLimit;

    /// <summary>
    /// Filled with Add, which throws on a name that is already there, so the same atlas cannot be
    /// loaded twice into one component.
    /// </summary>
    readonly Dictionary<string, VelkParticleAtlasItem> _AtlasItems = [];

    protected override void OnStart()
    {
        if (_Material is not { } material)
        {
            VelkLogger.LogError("Material not set");
            return;
        }
        if (_AtlasName == "")
        {
            VelkLogger.LogError("Atlas name not set");
            return;
        }
        LoadAtlas(_AtlasName, material.Values.Texture("_MainTex")?.Width ?? 1);
        var shown = Object.GetOrAdd<MeshRenderer>();
        shown.SharedMaterial = material;
        shown.Mesh = Build();
    }

    Mesh Build()
    {
        var (plankton, bubbles) = _Quality switch
        {
            eVelkParticleQualityLevel.eHighQuality => (_PlanktonCountHighQuality, _BubblesCountHighQuality),
            eVelkParticleQualityLevel.eMediumQuality => (_PlanktonCountMediumQuality, _BubblesCountMediumQuality),
            _ => (_PlanktonCountLowQuiality, _BubblesCountLowQuality),
        };
        var field = new Quads();
        if (GetAtlasItem(Plankton) is { } speck)
            for (var i = 0; i < plankton; i++) AddPlankton(field, speck);
        if (GetAtlasItem(Bubble) is { } bubble)
            for (var i = 0; i < bubbles; i++) AddBubble(field, bubble);
        // The shader moves the specks away from where they were built, so the bounds span 100000
        // units each way to keep the mesh from being culled by its first position.
        return field.Build("specks", new Bounds(new(-1e5f), new(1e5f)));
    }

    void AddPlankton(Quads field, VelkParticleAtlasItem picture)
    {
        var centre = new Vector3(X, Util.RandRange(_LowerWorldY, _UpperWorldY), Util.RandRange(_PlanktonLowerZLimit, _PlanktonUpperZLimit));
        var size = Util.RandRange(_PlanktonSizeLowerLimit, _PlanktonSizeUpperLimit);
        // Red is 0 for plankton and 1 for bubbles. The channels have to stay in step with what the
        // material's shader reads.
        field.Add(Corners(centre, size), Places(picture), new Color(0, Rng.Range(0.1f, 1), 0, 0), Vector3.UnitY);
    }

    /// <summary>All begin at the bottom, each with its own pace and moment.</summary>
    void AddBubble(Quads field, VelkParticleAtlasItem picture)
    {
        var centre = new Vector3(X, _LowerWorldY, Util.RandRange(_BubblesLowerZLimit, _BubblesUpperZLimit));
        var size = Util.RandRange(_BubblesSizeLowerLimit, _BubblesSizeUpperLimit);
        var pace = Rng.Range(0.1f, 1);
        // The two directions differ sideways but share one pace. Drawing a pace for each would
        // give the corners of one bubble different upward values.
        var (right, left) = (new Vector3(0.2f, pace, 0), new Vector3(-0.2f, pace, 0));
        field.Add(Corners(centre, size), Places(picture), new Color(1, Rng.Range(0.1f, 1), Rng.Value, 1), right, right, left, left);
    }

    /// <summary>
    /// Each read draws a new random number, so it is read once for a centre and not once for each
    /// corner.
    /// </summary>
    float X => Util.RandRange(_LowerWorldX, _UpperWorldX);

    /// <summary>
    /// Goes from lower left to lower right, upper right and upper left. Places has to list its four
    /// entries in step, since they are paired by position.
    /// </summary>
    static Vector3[] Corners(Vector3 centre, float size)
    {
        var half = size / 2;
        return [centre + new Vector3(-half, -half, 0), centre + new Vector3(half, -half, 0),
            centre + new Vector3(half, half, 0), centre + new Vector3(-half, half, 0)];
    }

    /// <summary>
    /// The atlas counts down from the top, so V is turned round: a picture at y 0 with a height of
    /// 64 in 512 gets 1 and 0.875.
    /// </summary>
    static Vector2[] Places(VelkParticleAtlasItem picture) =>
    [
        new(picture._U, 1 - picture._V), new(picture._U1, 1 - picture._V), new(picture._U1, 1 - picture._V1), new(picture._U, 1 - picture._V1),
    ];

    public VelkParticleAtlasItem? GetAtlasItem(string name) => _AtlasItems.GetValueOrDefault(name);

    /// <summary>A document with "frames", and in it for each picture a "frame" in texels from the upper left.</summary>
    public void LoadAtlas(string name, float size)
    {
        // Without the text no pictures are known, and the mesh is then built empty. Text that is
        // not valid JSON, or lacks one of the properties read below, throws instead.
        if (Content.Text(name) is not { } text)
        {
            VelkLogger.LogError("Could not load text resource " + name);
            return;
        }
        using var document = JsonDocument.Parse(text);
        foreach (var entry in document.RootElement.GetProperty("frames").EnumerateObject())
        {
            var frame = entry.Value.GetProperty("frame");
            _AtlasItems.Add(entry.Name, new VelkParticleAtlasItem(entry.Name, At("x"), At("y"), At("w"), At("h"), size));

            float At(string side) => frame.GetProperty(side).GetSingle();
        }
    }
}
