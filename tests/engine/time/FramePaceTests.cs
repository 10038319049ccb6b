/*
 * Checks how FramePace turns the real time between pictures into whole logic frames of 1/60 s, at
 * most four at once, and what becomes of the time beyond that.
 */
namespace Keel.Tests;

public sealed class FramePaceTests : EngineTest
{
    [Theory]
    [InlineData(0.0167, 1)]
    [InlineData(0.0155, 1)]
    [InlineData(0.0180, 1)]     // about 1/60 s counts as exactly that
    [InlineData(0.0340, 2)]
    [InlineData(0.0670, 4)]
    [InlineData(1.0000, 4)]
    public void A_picture_is_worth_so_many_frames(double seconds, int frames) => Assert.Equal(frames, new FramePace().FramesAfter(seconds));

    [Theory]
    [InlineData(144, 60)]
    [InlineData(75, 60)]
    [InlineData(50, 60)]
    [InlineData(24, 60)]
    public void Other_rates_come_to_60_frames_a_second(int pictures, int frames)
    {
        var pace = new FramePace();
        var sum = 0;
        // One second of pictures. At 144 a second each is worth less than half a frame, so the
        // remainder must be carried from call to call.
        for (var i = 0; i < pictures; i++) sum += pace.FramesAfter(1.0 / pictures);
        Assert.InRange(sum, frames - 1, frames + 1);
    }

    [Fact]
    public void Dropped_time_still_passes_on_the_real_clock()
    {
        new FramePace().FramesAfter(1);
        // One second is 60 frames, of which four are granted; the other 56 go to the real clock at
        // once. Game time stays at 0 because no frame was run.
        Assert.Equal(56 / 60.0, Clock.ExactRealTime, 0.001);
        Assert.Equal(0, Clock.ExactTime);
    }
}
