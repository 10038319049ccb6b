namespace Keel.Tests;

public class BodyTests : PhysicsTest
{
    [Theory]
    [InlineData(1f)]
    [InlineData(0.5f)]
    [InlineData(0.1f)]
    public void ALeapIsTheSameInSlowMotion(float scale)
    {
        Clock.Scale = scale;
        var body = Ball(Vector3.Zero, new(8, 20, 0));
        body.UseGravity = true;
        var top = 0f;
        while (body.Velocity.Y > -20)
        {
            Step();
            top = MathF.Max(top, body.Transform.Position.Y);
        }
        Assert.Equal(20 * 20 / (2 * 9.81f), top, 0.05f);
        Assert.Equal(0, body.Transform.Position.Y, 0.4f);
    }

    [Fact]
    public void NothingMovesWhilePaused()
    {
        var body = Ball(Vector3.Zero, Vector3.UnitX);
        Clock.Scale = 0;
        Step(10);
        Assert.Equal(0, body.Transform.Position.X);
        Assert.Equal(Vector3.UnitX, body.Velocity);
    }

    [Fact]
    public void FallsOnGroundAndRestsThere()
    {
        Floor();
        var body = Ball(new(0, 3, 0), new(2, 0, 0));
        body.UseGravity = true;
        body.AngularVelocity = new(0, 0, 1);
        StepSeconds(3);
        Assert.Equal(0.5f, body.Transform.Position.Y, 0.02f);
        Assert.Equal(0, body.Velocity.Y, 0.01f);
        Assert.Equal(new(0, 0, 1), body.AngularVelocity);
    }

    [Theory]
    [InlineData(0f, -60f)]
    [InlineData(60f, -60f)]
    [InlineData(30f, -52f)]
    public void AFastBodyDoesNotPassThinGround(float x, float y)
    {
        Floor();
        for (var start = 1f; start < 2; start += 0.09f)
        {
            var body = Ball(new(0, start, 0), new(x, y, 0));
            Step(20);
            Assert.Equal(0.5f, body.Transform.Position.Y, 0.03f);
            EngineObject.DestroyNow(body.Object);
        }
    }

    [Fact]
    public void SlidesOverTheSeamsOfGround()
    {
        Floor();
        var body = Ball(new(-50, 0.5f, 0));
        for (var i = 0; i < 300; i++)
        {
            body.Velocity = new(20, -3, 0);
            Step();
            Assert.Equal(0.5f, body.Transform.Position.Y, 0.02f);
        }
        Assert.InRange(body.Transform.Position.X, 45, 50);
    }
}
