/*
 * Turns the playing clips of one player into visible poses in two passes. Mix samples the tracks
 * into a flat array, one block of channels per moved part, blends in the pose kept by KeepPose and
 * leaves the result in shown. Show then writes shown to the meshes and transforms, so Mix has to
 * run first. Objects and meshes are looked up lazily by Bind, and the Forget methods drop those
 * lookups when clips or children change.
 */
using System.Numerics;

namespace Keel;

/// <summary>
/// From clips to poses: mixes the values of all channels of one player, then writes them to its meshes and to the objects
/// that its clips move.
/// </summary>
sealed class PoseMixer(Animation player)
{
    /// <summary>
    /// Same order as ClipSet.Parts, so an index here matches the blocks behind Track.Slot.
    /// </summary>
    Part[] parts = [];
    MeshRenderer[]? models;
    float[] mixed = [], shown = [], left = [];
    float phase, fadeLeft, fadeSeconds;

    /// <summary>An object that clips place and turn, from where it was before any clip.</summary>
    readonly record struct Part(Transform Target, Vector3 Place, Quaternion Turn);

    /// <summary>Other clips, which may move other things.</summary>
    public void ForgetClips()
    {
        parts = [];
        shown = [];
    }

    public void ForgetModels() => models = null;

    /// <summary>The pose of this moment passes over into what follows.</summary>
    public void KeepPose(float seconds)
    {
        // With nothing shown yet there is no pose to leave, so the fade is dropped. Copying shown,
        // not mixed, lets a fade that interrupts another start from the blend on view.
        fadeLeft = fadeSeconds = shown.Length > 0 ? seconds : 0;
        if (fadeLeft > 0) shown.CopyTo(left, 0);
    }

    public void Fade(float seconds) => fadeLeft = MathF.Max(fadeLeft - seconds, 0);

    /// <summary>The lowest layer's clips share the pose by weight; higher ones cover the channels that they move.</summary>
    public void Mix(List<ClipState> playing)
    {
        if (playing.Count == 0) return;
        Bind();
        // Relies on the player keeping the list sorted with lower layers first; Cover also needs
        // what lies beneath it to be mixed already.
        var lowest = playing[0].Layer;
        var total = 0f;
        foreach (var state in playing)
            if (state.Layer == lowest) total += state.Weight;

        // Channels that no playing clip moves therefore fall to 0, which is the rest place for a
        // part.
        Array.Clear(mixed);
        foreach (var state in playing)
            if (state.Layer == lowest) Share(state, total > 0 ? state.Weight / total : 0);
            else Cover(state, Math.Clamp(state.Weight, 0, 1));

        if (fadeLeft <= 0) { mixed.CopyTo(shown, 0); return; }
        var old = fadeLeft / fadeSeconds;
        // Eases the old pose out: with 0.1 s left of 0.4, old goes from 0.25 to about 0.16.
        old *= old * (3 - 2 * old);
        for (var i = 0; i < mixed.Length; i++) shown[i] = mixed[i] + (left[i] - mixed[i]) * old;
    }

    /// <summary>Any of the meshes is in view.</summary>
    public bool Seen()
    {
        if (models is null) Bind();
        foreach (var model in models!)
            if (model.Visible) return true;
        return false;
    }

    /// <param name="added">What code adds to the pose of the clips.</param>
    public void Show(in Pose added)
    {
        if (shown.Length == 0) return;
        ReadOnlySpan<float> values = shown;
        var pose = PoseFrom(values, added);
        foreach (var model in models!) model.pose = pose;
        // Each part reads its own block of 14 values, so part 2 starts at 28.
        for (var i = 0; i < parts.Length; i++)
            if (player.Clips!.Places[i] && parts[i].Target)
                Place(i == 0 ? parts[i] with { Turn = player.Turned * parts[i].Turn } : parts[i], values[(i * ClipSet.Channels)..]);
    }

    void Bind()
    {
        models ??= [.. player.GetAllInChildren<MeshRenderer>(inactiveToo: true).FindAll(IsMine)];
        if (parts.Length > 0 || player.Clips is null) return;
        parts = Array.ConvertAll(player.Clips.Parts, path =>
        {
            var target = path.Length == 0 ? player.Object : player.Object.Child(path);
            if (target) return new Part(target!.Transform, target.Transform.LocalPosition, target.Transform.LocalRotation);
            Log.Error($"The clips {player.Clips} move \"{path}\", which {player.Name} lacks");
            // An empty entry keeps later indices aligned; Show skips it for want of a target.
            return default;
        });
        if (shown.Length > 0) return;
        mixed = new float[parts.Length * ClipSet.Channels];
        shown = new float[mixed.Length];
        left = new float[mixed.Length];
    }

    /// <summary>
    /// Meshes under a nested Animation are left to that player.
    /// </summary>
    bool IsMine(MeshRenderer model) => model.GetInParents<Animation>(inactiveToo: true) == player;

    void Share(ClipState state, float share)
    {
        // Track keys are in seconds, so the 0 to 1 place is scaled by the length.
        var time = state.Place * state.Length;
        foreach (var track in state.Clip.Tracks) mixed[track.Slot] += share * track.At(time);
        // The phase adds up runs instead of following clip time, so the wave carries on across
        // loops and clip changes. A quarter run of a clip with 2 beats at full share adds half a
        // wave.
        phase = (phase + share * state.RunsSinceSeen() * state.Clip.Beats * MathF.Tau) % MathF.Tau;
    }

    void Cover(ClipState state, float weight)
    {
        var time = state.Place * state.Length;
        foreach (var track in state.Clip.Tracks) mixed[track.Slot] += (track.At(time) - mixed[track.Slot]) * weight;
    }

    Pose PoseFrom(ReadOnlySpan<float> values, in Pose added) => new()
    {
        phase = phase + added.phase,
        height = values[(int)Channel.Height] + added.height,
        open = Math.Clamp(values[(int)Channel.Open] + added.open, 0, 1),
        bend = values[(int)Channel.Bend] + added.bend,
        bendSideways = values[(int)Channel.BendSideways] + added.bendSideways,
        raise = values[(int)Channel.Raise] + added.raise,
        swell = values[(int)Channel.Swell] + added.swell,
        stretch = values[(int)Channel.Stretch] + added.stretch,
        blink = Math.Clamp(values[(int)Channel.Blink] + added.blink, 0, 1),
        lookAhead = added.lookAhead,
        lookUp = added.lookUp,
        frost = added.frost,
    };

    static void Place(in Part part, ReadOnlySpan<float> values)
    {
        var offset = new Vector3(values[(int)Channel.X], values[(int)Channel.Y], values[(int)Channel.Z]);
        var turn = Maths.FromEuler(values[(int)Channel.Roll], values[(int)Channel.Yaw], values[(int)Channel.Tilt]);
        // Set from the stored rest, not the current place, so offsets don't pile up from frame to
        // frame.
        part.Target.LocalPosition = part.Place + Vector3.Transform(offset, part.Turn);
        part.Target.LocalRotation = part.Turn * turn;
    }
}
