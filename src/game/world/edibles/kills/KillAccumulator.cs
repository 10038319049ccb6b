namespace Brinefang;

/// <summary>
/// Collects what one bite, shot or explosion killed, and presents it all at once. What the edibles are worth they have
/// paid themselves; only the bonus for a whole shoal is paid here.
/// </summary>
public class KillAccumulator
{
    const int MinShoalKillsForPointsBonus = 5;

    readonly float m_processTime;
    readonly bool m_isBite;

    int m_biteKills, m_bitePoints;

    /// <summary>Null until something was killed; `Mixed` when kinds differ.</summary>
    TypeAttributes.TypeID? m_killedType;
    const TypeAttributes.TypeID Mixed = TypeAttributes.TypeID.numIDs;
    TypeAttributes? m_attrib;
    ObjectStrings? m_killedObjectStrings;
    bool m_shoalBonus;
    int m_shoalBonusPoints;

    /// <summary>`processTime`: when the owner means to show the result, in seconds of game time.</summary>
    public KillAccumulator(Vector3 damageSourcePosition, float processTime, bool isBite)
    {
        DamageSourcePosition = damageSourcePosition;
        m_processTime = processTime;
        m_isBite = isBite;
    }

    public Vector3 DamageSourcePosition { get; private set; }
    public float TimeUntilProcessed => m_processTime - Clock.Time;

    public void ResetKills()
    {
        m_biteKills = m_bitePoints = 0;
        m_killedType = null;
        m_killedObjectStrings = null;
        m_shoalBonus = false;
    }

    /// <summary>Books one kill that was just paid. Baby sharks don't add to the streak.</summary>
    public void UpdateBiteKills(Edible edible, bool incrementEat)
    {
        var multiplier = App.ms_killManager.GetCurrentPointsMultiplier();   // before this kill counts in the streak
        var type = edible.TypeID;
        m_attrib = edible.TypeAttributes;
        if (edible.ObjectStrings && edible.Ai is not AIKillStrings) m_killedObjectStrings = edible.ObjectStrings;
        if (m_isBite && type is TypeAttributes.TypeID.mine or TypeAttributes.TypeID.space_mine && GameLogic.ms_player.Missiles is var missiles && missiles)
            missiles.IncrementRoboMinesProjectilesStored();

        m_biteKills++;
        KillNews.Tell(edible, byBaby: !incrementEat);
        m_bitePoints += GameLogic.GetAccessoryScaledPoints(multiplier * edible.Reward.pointsForKilling);
        m_killedType = m_killedType is null || m_killedType == type ? type : Mixed;
        CountInShoal(edible, multiplier);
    }

    void CountInShoal(Edible edible, int multiplier)
    {
        if (edible.Get<ShoalObject>() is var member && !member || member.shoal is var shoal && !shoal || !shoal.m_paysAsWhole) return;
        shoal.numKilled++;
        shoal.cashEarned += edible.Reward.cash;
        var last = edible.Get<SpawnedObject>() is { } link && link.spawner is var spawner && spawner &&
            spawner.numSleeping == 0 && spawner.numSpawned > 1 && !shoal.LivesWithout(member);
        if (!last) return;

        m_shoalBonus = true;
        m_shoalBonusPoints = edible.Reward.pointsForKilling * multiplier;
        if (shoal.numKilled < MinShoalKillsForPointsBonus) return;
        m_shoalBonusPoints *= shoal.numKilled;
        GameLogic.ms_player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_shoalBonusPoints, 0, 0, shoal.cashEarned, 0, 0);
        CoinsDealer.Instance.InstantiateCoins(edible.position, shoal.cashEarned, isTrash: false);
    }

    /// <summary>Shows points, texts and sounds of what came in since the last time. True when that was anything.</summary>
    public bool ProcessKills(bool showObjectStrings)
    {
        var killed = m_biteKills > 0;
        if (killed) Present(showObjectStrings);
        ResetKills();
        return killed;
    }

    void Present(bool showObjectStrings)
    {
        if (GameLogic.ms_gameCamera && !GameLogic.ms_gameCamera.View.IsOnScreen3D(DamageSourcePosition))
            DamageSourcePosition = ClampMouthPosToScreenRect(DamageSourcePosition);
        if (m_shoalBonus && m_killedObjectStrings) ShowShoalBonus(m_killedObjectStrings);
        Signals.PlayFrom(GameLogic.ms_player.audioSourceMouth, SoundPlayer.SoundEffect.sfx_Bite1);
        FloatingText.Points(m_bitePoints, DamageSourcePosition);
        if (!showObjectStrings || m_killedType is not { } type || type == Mixed) return;
        if (m_killedObjectStrings) ShowKillText(m_killedObjectStrings, type);
        if (m_attrib) KillSounds.PlayKillSounds(m_attrib);
    }

    void ShowShoalBonus(ObjectStrings strings)
    {
        Signals.PlayAt(PlayersMouth, SoundPlayer.SoundEffect.sfx_achievement_sound);   // in the mouth the bite would end it at once
        if (strings.StrShoalBonus(superSardine: false) is { } text) Signals.Show(text, style: ScreenMessage.EPresetStyle.BigInfo);
        FloatingText.Points(m_shoalBonusPoints, PlayersMouth);
        m_shoalBonusPoints = 0;
    }

    void ShowKillText(ObjectStrings strings, TypeAttributes.TypeID type)
    {
        var isItem = TypeAttributes.IsCollectable((int)type);
        var index = isItem ? type - TypeAttributes.TypeID.collectableItem1 : -1;
        if (strings.StrSingleKill(false, false, GameLogic.ms_player.Gear.isSkateBoardInUse, index) is not { } text) return;
        if (isItem) Signals.Show(text, style: ScreenMessage.EPresetStyle.BigInfo);
        else if (!ShowWolfMessage()) FloatingText.Quip(text, AboveShark(DamageSourcePosition));
    }

    /// <summary>Half-way between the middle of the screen and its edge, on the side where the point is.</summary>
    static Vector3 ClampMouthPosToScreenRect(Vector3 position)
    {
        var screen = CameraView.screenWorldBoundsFast;
        var centre = screen.GetCentre();
        var side = Maths.Normalized(position with { Z = 0 } - centre);
        return centre + side * new Vector3(screen.w * 0.25f, screen.h * 0.25f, 0);
    }

    /// <summary>Words in its mouth would cover its face: they begin above it.</summary>
    static Vector3 AboveShark(Vector3 place)
    {
        var body = GameLogic.ms_player.CachedCollider.Bounds;
        return Vector3.Distance(place, body.Centre) < body.Size.Length() ? place with { Y = MathF.Max(place.Y, body.Max.Y) } : place;
    }

    static Vector3 PlayersMouth =>
        GameLogic.ms_player.mouthPoint is var mouth && mouth ? mouth.Position : GameLogic.ms_player.position;

    /// <summary>Books and presents the kill of something that is no edible. The caller pays.</summary>
    public void ProcessNonEdibleKill(SceneObject killed, int pointsForKilling)
    {
        ResetKills();
        m_attrib = killed.Get<TypeAttributes>();
        KillNews.Tell(m_attrib, GameLogic.ms_player.Bite.GetDeathCause());
        FloatingText.Points(pointsForKilling * App.ms_killManager.GetCurrentPointsMultiplier(), PlayersMouth);
        if (!ShowWolfMessage() && killed.Get<ObjectStrings>() is { } strings &&
            strings.StrSingleKill(false, false, -1) is { } text) FloatingText.Shout(text, killed.Transform.Position);
        if (m_attrib) KillSounds.PlayKillSounds(m_attrib);
    }

    /// <summary>The wolf has words of its own. True when it said some.</summary>
    public bool ShowWolfMessage()
    {
        var player = GameLogic.ms_player;
        if (!player.IsWolf) return false;
        var key = Rng.Value switch
        {
            > 0.6f when player.GoldRush.IsGoldRush => "IG_TEXTPULSE_WERESHARK_MOONRUSH",
            >= 0.7f => "IG_TEXTPULSE_SK_WERESHARK_MOONDAY",
            > 0.4f => "IG_TEXTPULSE_SK_WERESHARK_FANGTASTIC",
            _ => null,
        };
        if (key is null) return false;
        FloatingText.Quip(Localization.Get(key), player.position);
        return true;
    }
}
