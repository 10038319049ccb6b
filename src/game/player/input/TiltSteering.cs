namespace Brinefang;

/// <summary>Turns the tilt of the device into a direction. Neutral is how the player held it when calibrating.</summary>
public sealed class TiltSteering
{
    const float Filter = 0.1f;             // weight of a new sample
    const float UprightLimit = 0.475f;     // with less of gravity across the screen, tilting sideways can't be told
    const float InnerZone = 0.01f;         // half turns; below it small tilts count less and less
    const float LowestGain = 8, HighestGain = 16;

    float lastAccX, lastAccY, lastAccZ = -1;
    Matrix4x4 raw = Matrix4x4.Identity, inverseCalibrated = Matrix4x4.Identity;

    /// <summary>From 0 to 1.</summary>
    public float Sensitivity { get; set; } = 0.5f;

    /// <summary>Held nearly upright, or with the screen down.</summary>
    public bool IsUnusable { get; private set; }

    /// <summary>The present tilt as a direction, at most 1 long.</summary>
    public Vector2 Sample()
    {
        Measure();
        var corrected = inverseCalibrated * raw;
        var tilt = new Vector2(HalfTurns(-corrected.M21, corrected.M22), HalfTurns(-corrected.M23, corrected.M22));
        var length = tilt.Length();
        if (length < InnerZone) tilt *= length / InnerZone;
        tilt *= float.Lerp(LowestGain, HighestGain, Math.Clamp(Sensitivity, 0, 1));
        return tilt.LengthSquared() > 1 ? Vector2.Normalize(tilt) : tilt;
    }

    /// <summary>The device is held as the player wants to hold it; keeps the old neutral where tilting would not work.</summary>
    public void Calibrate()
    {
        Measure();
        if (!IsUnusable) Matrix4x4.Invert(raw, out inverseCalibrated);
    }

    static float HalfTurns(float sine, float cosine) => Util.FixAnglePlusMinusRadians(MathF.Atan2(sine, cosine)) / MathF.PI;

    /// <summary>The device's axes as rows, seen from the pull of the earth.</summary>
    void Measure()
    {
        if (Input.Accelerometer is not { } device) return;
        var (x, y, z) = (device.Acceleration.Y, -device.Acceleration.X, device.Acceleration.Z);
        Util.FilterValue(ref x, ref lastAccX, Filter);
        Util.FilterValue(ref y, ref lastAccY, Filter);
        Util.FilterValue(ref z, ref lastAccZ, Filter);
        var pull = new Vector3(x, y, z);
        pull = pull == Vector3.Zero ? -Vector3.UnitZ : Vector3.Normalize(pull);
        IsUnusable = MathF.Abs(pull.Z) < UprightLimit || pull.Z > 0;

        var up = new Vector3(pull.Y, -pull.Z, -pull.X);
        var across = new Vector3(-pull.Z, -pull.Y, 0);
        if (across == Vector3.Zero) return;   // on its edge: any turn would do, so the last one stays
        across = Vector3.Normalize(across);
        var ahead = Vector3.Cross(across, up);
        raw = new Matrix4x4(across.X, across.Y, across.Z, 0, up.X, up.Y, up.Z, 0, ahead.X, ahead.Y, ahead.Z, 0, 0, 0, 0, 1);
    }
}
