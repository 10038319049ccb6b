namespace Keel.Tests;

public class QueryTests : PhysicsTest
{
    [Fact]
    public void ARayFindsTheGroundBelow()
    {
        Floor(-30);
        Assert.True(Physics.Ray(new(3, 10, 0), -Vector3.UnitY, out var hit));
        Assert.Equal(40, hit.Distance, 0.001f);
        Assert.Equal(-30, hit.Point.Y, 0.001f);
        Assert.Equal(Vector3.UnitY, hit.Normal);
        Assert.False(Physics.Ray(new(3, 10, 0), Vector3.UnitY, out _));
        Assert.False(Physics.Ray(new(3, 10, 0), -Vector3.UnitY, out _, 39));
    }
}
