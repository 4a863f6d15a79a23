/*
 * Pins down the conventions for rotations: angles are in degrees, forward is z and up is y. The
 * other expectations on poses and views build on these, so a changed sign or order here changes
 * where things stand. Results are compared with Near, mostly by what the rotation does to a
 * direction.
 */
namespace vrk.engine.tests.space;

public sealed class RotationsTests
{
    [Fact]
    public void PositiveAngles_TurnClockwiseLookingAlongTheAxis()
    {
        Near.Equal(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, 90)));
        Near.Equal(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitX, 90)));
        Near.Equal(Vector3.UnitY, Vector3.Transform(Vector3.UnitX, Rotations.About(Vector3.UnitZ, 90)));
    }

    [Fact]
    public void Euler_TurnsAboutZThenXThenY()
    {
        // In a product of quaternions the rightmost turns first, so this is z, then x, then y,
        // while FromEuler takes its angles as x, y, z.
        var steps = Rotations.About(Vector3.UnitY, 30) * Rotations.About(Vector3.UnitX, 50) * Rotations.About(Vector3.UnitZ, 70);

        Near.Equal(steps, Rotations.FromEuler(50, 30, 70));
    }

    /// <summary>
    /// Angles come back between 0 and 360, so −25 reads as 335. A tilt of 120 about x comes back as
    /// 60 with half turns about the other two, which is the same rotation. At 90 degrees up or down
    /// y and z turn about the same line, so z is read as 0 and its share goes to y: 40 + 25 = 65.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, 0)]
    [InlineData(10, 200, 330, 10, 200, 330)]
    [InlineData(-25, 0, -90, 335, 0, 270)]
    [InlineData(0, 180, 0, 0, 180, 0)]
    [InlineData(120, 0, 0, 60, 180, 180)]
    [InlineData(90, 40, 0, 90, 40, 0)]
    [InlineData(-90, 40, 25, 270, 65, 0)]
    public void Euler_IsReadBack(float x, float y, float z, float readX, float readY, float readZ)
    {
        var read = Rotations.ToEuler(Rotations.FromEuler(x, y, z));

        Near.Equal(new Vector3(readX, readY, readZ), read, 0.001f);
        Near.Equal(Rotations.FromEuler(x, y, z), Rotations.FromEuler(read), 0.05f);
    }

    [Fact]
    public void Look_TurnsForwardAndKeepsUpUpright()
    {
        var forward = Vector3.Normalize(new Vector3(1, 2, -3));
        var look = Rotations.Look(forward);

        Near.Equal(forward, Vector3.Transform(Vector3.UnitZ, look));
        // The sideways axis stays level, so looking up or down brings no roll.
        Assert.Equal(0, Vector3.Transform(Vector3.UnitX, look).Y, 1e-5);
        Assert.True(Vector3.Transform(Vector3.UnitY, look).Y > 0);
        // Straight down, forward and up lie on one line and leave the sideways axis open; a valid
        // rotation must still come out.
        Near.Equal(-Vector3.UnitY, Vector3.Transform(Vector3.UnitZ, Rotations.Look(-Vector3.UnitY)));
        Assert.Equal(Quaternion.Identity, Rotations.Look(Vector3.Zero));
    }

    /// <summary>
    /// Opposite directions have no cross product to turn about, so an axis has to be picked. Two
    /// such pairs are tried, because an axis that suits z may coincide with x. The lengths differ
    /// as well and must not matter.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3, -3, 1, 0)]
    [InlineData(0, 0, 1, 0, 0, -1)]
    [InlineData(1, 0, 0, -1, 0, 0)]
    [InlineData(5, 5, 0, 5, 5, 0)]
    public void FromTo_BringsOneDirectionToTheOther(float x, float y, float z, float toX, float toY, float toZ)
    {
        var (from, to) = (new Vector3(x, y, z), new Vector3(toX, toY, toZ));

        Near.Equal(Vector3.Normalize(to), Vector3.Transform(Vector3.Normalize(from), Rotations.FromTo(from, to)));
    }

    [Fact]
    public void Slerp_TakesTheShorterWayAndStopsAtTheEnds()
    {
        var (from, to) = (Rotations.FromEuler(0, 350, 0), Rotations.FromEuler(0, 30, 0));

        // From 350 to 30 the short way is 40 degrees through 0, so the middle is 10; the long way
        // would give 190.
        Near.Equal(Rotations.FromEuler(0, 10, 0), Rotations.Slerp(from, to, 0.5f));
        // A share above 1 is held at the end and does not turn further.
        Near.Equal(to, Rotations.Slerp(from, to, 7));
        Assert.Equal(40, Rotations.Angle(from, to), 0.001);
    }
}
