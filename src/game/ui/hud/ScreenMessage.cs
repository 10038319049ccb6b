namespace Brinefang;

/// <summary>
/// All texts that a run puts over the sea. A caller names the style; texts that find no free place are dropped, so that
/// the screen stays readable.
/// </summary>
public class ScreenMessage : Component
{
    public enum EPresetStyle { Info, InfoBlink, InfoMiddle, Floating, BigInfo, Multiplier }

    const float BigLine = 92, FloatingLine = 46;   // units between two big texts, and between two that float
    const int HighestPile = 3, MostAlike = 3;      // texts that may float above one another, and that may say the same

    const float SecondsOfQuiet = 5;                // before a warning comes again

    static readonly Vector2 Bars = new(640, 260), Score = new(500, 400);   // units that they take of the left and right upper corners

    /// <summary>Points from which a text has the end colour.</summary>
    public int m_maxPointsColorBlend = 500;

    // One text at a time each
    public TextPreset m_presetInfo = null!, m_presetInfoBlink = null!, m_presetInfoMiddle = null!, m_presetMultiplier = null!;

    // Templates of styles with several texts
    public TextPreset? m_presetPointsPrefab, m_presetBigInfoPrefab;
    public int m_maxFloatingPresets = 40, m_maxBigInfoPresets = 5;

    public TextPreset m_presetInvaderName = null!;
    public TweenAnimation m_presetBigGoldRush = null!;

    public Color m_startPointsColor = new(0, 0.68f, 1), m_endPointsColor = new(0, 1, 0);
    public Color m_dangerColor = Color.White, m_missionColor = Color.White, m_waterColor = Color.White;
    public Color m_multiplierColor = Color.White, m_defaultColor = Color.White, m_maxLevelColor = Color.White;
    public Color m_explodeColor = new(1, 0, 0), m_ghoulRuchColor = new(0, 1, 0);
    public Material? m_pointsMaterial, m_dangerMaterial, m_missionMaterial, m_waterMaterial;
    public Material? m_multiplierMaterial, m_defaultMaterial, m_explodeMaterial, m_ghoulRushMaterial;

    TextPreset?[]? m_presetsFloating, m_presetsBigInfo;
    (string Text, float At) warning = ("", float.NegativeInfinity);

    protected override void OnCreate() => m_presetBigGoldRush.Object.SetActive(false);

    public void ShowMessage(EPresetStyle style, string? message, Color color, Material? mat) =>
        ShowMessage(style, message, color, mat, Vector3.Zero, Vector3.Zero);

    /// <summary>Floating texts start at a point of the world and drift from there. Behind the map nothing is shown.</summary>
    public void ShowMessage(EPresetStyle style, string? message, Color color, Material? mat, Vector3 velocity, Vector3 position)
    {
        if (!Object.Active || string.IsNullOrEmpty(message)) return;
        var text = MyUtils.GetUpperCase(message)!;
        var preset = style == EPresetStyle.BigInfo ? FindBig(text) : null;
        if (!preset) preset = GetPreset(style);
        if (!preset) return;
        if (style == EPresetStyle.Floating) (preset.m_startPosition, preset.m_velocity) = (position, velocity);
        preset.Show(text, color, mat);
        if (style == EPresetStyle.Floating && !FindRoom(preset)) preset.StopPreset();
    }

    /// <summary>Some come with each bite at the same fish: once is enough until it has gone.</summary>
    internal bool HasJustWarned(string text)
    {
        var again = text == warning.Text && Clock.Time < warning.At + SecondsOfQuiet;
        if (again || GetPreset(EPresetStyle.Info)) warning = (text, Clock.Time);
        return again;
    }

    /// <summary>The same words don't stand there twice: they stay longer.</summary>
    TextPreset? FindBig(string text) => Array.Find(m_presetsBigInfo ?? [], big => big && big.IsActive() && big.Get<Label>()!.Text == text);

    /// <summary>Above those that float where it begins, unless they are too many. From there they rise together.</summary>
    bool FindRoom(TextPreset text)
    {
        if (m_presetsFloating!.Count(other => other && other.IsActive() && other.Says(text)) > MostAlike) return false;
        for (var line = 0; line < HighestPile; line++)
        {
            text.Lift(line * FloatingLine);
            if (IsHidden(text)) continue;
            var below = Array.Find(m_presetsFloating!, other => other && other != text && other.IsActive() && other.Covers(text, FloatingLine));
            if (!below) return true;
            text.m_velocity = below.m_velocity;
        }
        return false;
    }

    /// <summary>Texts drift, and the camera moves on: who comes to float behind others goes.</summary>
    protected override void OnUpdate()
    {
        foreach (var text in m_presetsFloating ?? [])
            if (text && text.IsActive() && IsHidden(text)) text.StopPreset();
    }

    /// <summary>It floats where larger words or the display stand.</summary>
    bool IsHidden(TextPreset text)
    {
        foreach (var big in m_presetsBigInfo ?? [])
            if (big && Covers(big, text)) return true;
        return Covers(m_presetInfo, text) || Covers(m_presetInfoBlink, text) || Covers(m_presetInfoMiddle, text) ||
            m_presetBigGoldRush.Object.ActiveSelf && m_presetBigGoldRush.Get<UiRect>()!.Contains(text.Transform.Position) ||
            IsUnderDisplay(text.Transform.LocalPosition);

        static bool Covers(TextPreset words, TextPreset text) => words.IsActive() && words.Covers(text, (BigLine + FloatingLine) / 2);
    }

    /// <summary>Behind bars or score it couldn't be read, nor could they.</summary>
    bool IsUnderDisplay(Vector3 place)
    {
        var half = Get<UiRect>()!.Size / 2;
        var top = half.Y - place.Y;
        return top < Bars.Y && place.X + half.X < Bars.X || top < Score.Y && half.X - place.X < Score.X;
    }

    /// <summary>The preset for the next text of a style; none while its places are taken.</summary>
    public TextPreset? GetPreset(EPresetStyle style) => style switch
    {
        EPresetStyle.Info => WhenFree(m_presetBigGoldRush.Object.ActiveSelf ? m_presetInfoMiddle : m_presetInfo),   // the banner stands in its place
        EPresetStyle.InfoBlink => WhenFree(m_presetInfoBlink),
        EPresetStyle.InfoMiddle => WhenFree(m_presetInfoMiddle),
        EPresetStyle.Multiplier => m_presetMultiplier,   // the newest one counts
        EPresetStyle.Floating => GetPresetFromArray(ref m_presetsFloating, m_maxFloatingPresets, m_presetPointsPrefab, 0),
        EPresetStyle.BigInfo => GetPresetFromArray(ref m_presetsBigInfo, m_maxBigInfoPresets, m_presetBigInfoPrefab, BigLine),
        _ => null,
    };

    static TextPreset? WhenFree(TextPreset preset) => preset.IsActive() ? null : preset;

    /// <summary>Those that show at once stand on one another, one `line` apart.</summary>
    TextPreset? GetPresetFromArray(ref TextPreset?[]? presets, int max, TextPreset? prefab, float line)
    {
        if (!prefab) return null;
        presets ??= new TextPreset?[max];
        for (var i = 0; i < presets.Length; i++)
        {
            ref var slot = ref presets[i];
            if (!slot)
            {
                slot = prefab.Instantiate(Object);
                slot.Get<UiRect>()!.AnchoredPosition += new Vector2(0, i * line);
                return slot;
            }
            if (!slot.IsActive()) return slot;
        }
        return null;
    }

    /// <summary>Two colours only: small catches have one, large ones the other.</summary>
    public Color GetPointsColor(int points) =>
        m_maxPointsColorBlend != 0 && points >= m_maxPointsColorBlend ? m_endPointsColor : m_startPointsColor;

    public void DesactivateAllTexts()
    {
        m_presetInfo.StopPreset();
        m_presetInfoBlink.StopPreset();
        m_presetMultiplier.StopPreset();
        m_presetInfoMiddle.StopPreset();
        Stop(m_presetsFloating);
        Stop(m_presetsBigInfo);
        HideBigGoldRush();
    }

    static void Stop(TextPreset?[]? presets)
    {
        foreach (var preset in presets ?? [])
            if (preset) preset.StopPreset();
    }

    /// <summary>The banner of a gold rush. That of a ghost is green.</summary>
    public void ShowBigGoldRush(string text, Material? mat)
    {
        m_presetInfo.StopPreset();
        m_presetBigGoldRush.Object.SetActive(true);
        if (m_presetBigGoldRush.Get<RichLabel>() is { } label)
        {
            var ghostly = mat is not null && mat == m_ghoulRushMaterial;
            TextLook.Apply(label, mat);
            label.Text = text;
            label.HasGradient = !ghostly;
            label.Color = ghostly ? m_ghoulRuchColor : Color.White;
        }
        m_presetBigGoldRush.Rewind();
        m_presetBigGoldRush.Play();
    }

    public void HideBigGoldRush() => m_presetBigGoldRush.Object.SetActive(false);

    sealed class InvaderNamePoolObject(TextPreset name)
    {
        public readonly TextPreset m_presetInvaderName = name;
        public SharkInvaderSpawner? m_spawner;   // none, or gone: the name is free
    }

    readonly List<InvaderNamePoolObject> m_invaderNamePool = [];

    protected override void OnStart() => m_invaderNamePool.Add(new InvaderNamePoolObject(m_presetInvaderName));

    public void ShowInvaderName(Transform target, string invaderName, SharkInvaderSpawner sp)
    {
        var free = m_invaderNamePool.Find(static one => !one.m_spawner);
        if (free is null) m_invaderNamePool.Add(free = new InvaderNamePoolObject(CopyOfName()));
        free.m_presetInvaderName.m_target = target;
        free.m_presetInvaderName.Show(invaderName, m_defaultColor, m_defaultMaterial);
        free.m_spawner = sp;
    }

    public void HideInvaderName(SharkInvaderSpawner sp)
    {
        if (m_invaderNamePool.Find(one => one.m_spawner == sp) is not { } shown) return;
        shown.m_presetInvaderName.m_target = null;
        shown.m_presetInvaderName.StopPreset();
        shown.m_spawner = null;
    }

    /// <summary>The copy of a hidden label has to wake up once; it hides itself then.</summary>
    TextPreset CopyOfName()
    {
        var copy = m_presetInvaderName.Instantiate(m_presetInvaderName.Object.Parent);
        copy.Object.SetActive(true);
        copy.StopPreset();
        return copy;
    }
}
