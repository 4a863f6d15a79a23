/*
 * Checks how a Curve goes between its keys, beyond its ends and with hardly any keys. A key is
 * given as time, value, slope before and slope after.
 */
namespace vrk.engine.tests.space;

public sealed class CurveTests
{
    [Fact]
    public void Curve_FollowsTheCubicThatItsKeysDescribe()
    {
        // t³ − 2t has the slope 3t² − 2.
        var curve = new Curve(new CurveKey(3, 21, 25, 25), new CurveKey(-1, 1, 1, 1), new CurveKey(1, -1, 1, 1));

        for (var time = -1f; time <= 3; time += 0.125f)
        {
            Assert.Equal(time * time * time - 2 * time, curve.Evaluate(time), 1e-4);
        }
    }

    /// <summary>
    /// The line rises by 2.5 a second from time 1 to 5. Time 6 is one past the end: Loop reads it
    /// as 2, which gives 2.5, and PingPong as 4, which gives 7.5.
    /// </summary>
    [Theory]
    [InlineData(CurveEnd.Clamp, 0, 10)]
    [InlineData(CurveEnd.Loop, 7.5, 2.5)]
    [InlineData(CurveEnd.PingPong, 2.5, 7.5)]
    public void Ends_ContinueAsTold(CurveEnd end, double before, double after)
    {
        var line = Curve.Linear(1, 0, 5, 10);
        var curve = new Curve(line.Keys) { Before = end, After = end };

        Assert.Equal(before, curve.Evaluate(0), 1e-5);
        Assert.Equal(after, curve.Evaluate(6), 1e-5);
        // The last key still belongs to the curve, so even Loop does not jump to the start there.
        Assert.Equal(10, curve.Evaluate(5));
    }

    [Fact]
    public void SteepKeys_MakeSteps()
    {
        // An infinite slope holds the value until the next key. Of two keys at the same time the
        // later one counts from that time on.
        var held = new Curve(new CurveKey(0, 1, 0, float.PositiveInfinity), new CurveKey(1, 2), new CurveKey(1, 5), new CurveKey(2, 5));

        Assert.Equal(1, held.Evaluate(0.999f));
        Assert.Equal(5, held.Evaluate(1));
    }

    [Fact]
    public void FewKeys_GiveAValueAtAnyTime()
    {
        Assert.Equal(0, new Curve().Evaluate(3));
        // With a single key the loop has a length of zero, which must not end in a division by it.
        Assert.Equal(4, new Curve(new CurveKey(1, 4)) { After = CurveEnd.Loop }.Evaluate(3));
        Assert.Equal(4, new Curve(new CurveKey(1, 4)).Evaluate(float.NaN));
    }
}
