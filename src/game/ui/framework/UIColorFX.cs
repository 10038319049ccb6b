/*
 * Collects colour settings and passes them to materials that the images, and if wanted the labels,
 * below this object share. Setters just raise flags; OnUpdate does the work, first making and
 * assigning materials if needed, then writing the values. Two flags keep these apart:
 * m_materialDirty for which material hangs where, m_dirty for the values in them. Making materials
 * raises m_dirty too, so new ones are filled in the same update.
 */
namespace Brinefang;

/// <summary>
/// Recolours a part of the UI: tints it, greys it out (saturation -1), makes it brighter. It gives the images below it one
/// material of its own, and writes its values there in the next frame, however many changed.
/// </summary>
public class UIColorFX : Component
{
    const string IMAGE_REFERENCE_MATERIAL_PATH = "UI/UIImageHolder", TEXT_REFERENCE_MATERIAL_PATH = "UI/UIFontHolder", COLOR_RAMP_MATERIAL_SUFFIX = "_Ramp";

    /// <summary>A whole set of values.</summary>
    public sealed record Setup(Color? _multiply = null, Color? _add = null,
        float _alpha = 1, float _brightness = 0, float _saturation = 0, float _contrast = 0);

    public bool m_applyToFonts, m_applyToImages = true;

    [Authored] public Color colorMultiply { get; set { field = value; m_dirty = true; } } = Color.White;
    [Authored] public Color colorAdd { get; set { field = value; m_dirty = true; } } = Color.Clear;
    [Authored] public Texture? colorRamp { get; set { field = value; m_dirty = true; } }
    [Authored] public float alpha { get; set { field = value; m_dirty = true; } } = 1;
    [Authored] public float brightness { get; set { field = value; m_dirty = true; } }
    [Authored] public float saturation { get; set { field = value; m_dirty = true; } }
    [Authored] public float contrast { get; set { field = value; m_dirty = true; } }
    [Authored] public bool lateMultiply { get; set { field = value; m_dirty = true; } }

    /// <summary>Only the image on its own object uses the ramp. A change makes all materials anew.</summary>
    [Authored]
    public bool colorRampEnabled
    {
        get;
        set
        {
            if (field != value)
            {
                // The replacements are dropped as well, so whoever supplied them has to set them
                // again after switching the ramp.
                imageMaterial = imageMaterialWithRamp = fontMaterial = imageMaterialReplacement = fontMaterialReplacement = null;
                SetMaterialDirty();
            }
            field = value;
            m_dirty = true;
        }
    }

    bool m_dirty = true, m_materialDirty = true;
    /// <summary>
    /// The number of descendants when materials were last assigned; a different count in OnUpdate
    /// means that new images or labels may need one.
    /// </summary>
    int children;

    public Material? imageMaterial { get; private set; }
    public Material? imageMaterialWithRamp { get; private set; }
    public Material? fontMaterial { get; private set; }

    /// <summary>Materials of others that get the same values.</summary>
    public Material? imageMaterialReplacement { get; set { field = value; m_dirty = true; } }
    public Material? fontMaterialReplacement { get; set { field = value; m_dirty = true; } }

    public void SetDirty() => m_dirty = true;
    public void SetMaterialDirty() => m_materialDirty = true;
    /// <summary>
    /// Colours, alpha and the ramp keep their values.
    /// </summary>
    public void Reset() => brightness = saturation = contrast = 0;

    /// <summary>
    /// Replaces the whole set: a colour left out becomes white for multiply and clear for add, not
    /// what it was before. Null changes nothing.
    /// </summary>
    public void Apply(Setup? _setup)
    {
        if (_setup is null) return;
        colorMultiply = _setup._multiply ?? Color.White;
        colorAdd = _setup._add ?? Color.Clear;
        (alpha, brightness, saturation, contrast) = (_setup._alpha, _setup._brightness, _setup._saturation, _setup._contrast);
    }

    protected override void OnEnable()
    {
        // Updates at once instead of waiting for the next frame, so the part doesn't appear with
        // outdated materials.
        m_dirty = m_materialDirty = true;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        // The count is taken each frame. A change that leaves it equal, such as one child swapped
        // for another, needs a call of SetMaterialDirty.
        if (m_materialDirty || CountBelow(Object) != children)
        {
            MakeMaterials();
            AssignMaterials();
            m_materialDirty = false;
        }
        if (!m_dirty) return;
        m_dirty = false;
        WriteAll();
    }

    /// <summary>
    /// Counts all levels: two children, one of which has three of its own, make 5.
    /// </summary>
    static int CountBelow(SceneObject from)
    {
        var count = from.Children.Count;
        foreach (var child in from.Children) count += CountBelow(child);
        return count;
    }

    void MakeMaterials()
    {
        // Materials that exist are kept, so a changed hierarchy leads to a new assignment but not
        // to new copies.
        if (m_applyToImages) imageMaterial ??= CopyOf(IMAGE_REFERENCE_MATERIAL_PATH);
        if (m_applyToImages && colorRampEnabled) imageMaterialWithRamp ??= CopyOf(IMAGE_REFERENCE_MATERIAL_PATH + COLOR_RAMP_MATERIAL_SUFFIX);
        if (m_applyToFonts) fontMaterial ??= CopyOf(TEXT_REFERENCE_MATERIAL_PATH);
        m_dirty = true;
    }

    Material CopyOf(string path)
    {
        // Values are written into a copy, so the loaded material stays as it is for its other
        // users.
        var copy = Content.Load<Material>(path)!.Copy();
        copy.Name = $"MT_UIColorFX_{Object.Name}{(path.EndsWith(COLOR_RAMP_MATERIAL_SUFFIX) ? COLOR_RAMP_MATERIAL_SUFFIX : "")}";
        return copy;
    }

    void AssignMaterials()
    {
        children = CountBelow(Object);
        // The image on this very object gets the ramp material when the ramp is on; those below it
        // share the plain one.
        if (m_applyToImages)
            foreach (var image in GetAllInChildren<Image>())
                image.Material = colorRampEnabled && image.Object == Object ? imageMaterialWithRamp : imageMaterial;
        if (!m_applyToFonts) return;
        foreach (var label in GetAllInChildren<Label>())
            if (label is not RichLabel) label.Material = fontMaterial;
    }

    void WriteAll()
    {
        if (m_applyToImages)
        {
            Write(imageMaterial);
            if (colorRampEnabled) Write(imageMaterialWithRamp);
            Write(imageMaterialReplacement);
        }
        if (!m_applyToFonts) return;
        Write(fontMaterial);
        Write(fontMaterialReplacement);
    }

    void Write(Material? material)
    {
        if (material is null) return;
        var values = material.Values;
        values.Set("_ColorMultiply", colorMultiply);
        values.Set("_ColorAdd", colorAdd);
        values.Set("_Alpha", alpha);
        values.Set("_BrightnessAmount", brightness);
        values.Set("_SaturationAmount", saturation);
        values.Set("_ContrastAmount", contrast);
        values.Set("_LateMultiply", lateMultiply ? 1f : 0);
        // The ramp values go to the ramp material alone; the others are finished here.
        if (material != imageMaterialWithRamp) return;
        values.Set("_ColorRampEnabled", colorRampEnabled ? 1f : 0);
        if (colorRampEnabled) values.Set("_ColorRampTex", colorRamp);
    }
}
