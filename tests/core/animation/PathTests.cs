/*
 * Checks where a PathAnimator places things between two ends. Each test builds the animator with
 * make, which hands the path's keys to a clip as tracks, then sets the ends either as fixed places
 * (StartTransform, EndTransform) or as a live Transform (End). The result is read straight from
 * GetTransformAtTime, so the tests run no frames themselves.
 */
using vrk.core.animation;
using vrk.core.ui.space;
using vrk.engine.animation;
using vrk.testing;

namespace vrk.core.tests.animation;

public sealed class PathTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Drawn as 10 forwards and, halfway, 2 up.</summary>
    [Theory]
    [InlineData("5 0 0", "5 0 20", 1, "5 4 10")]
    [InlineData("5 0 0", "5 0 20", 9, "5 0 20")]
    [InlineData("5 0 0", "15 0 0", 1, "10 2 0")]
    [InlineData("5 0 0", "5 0 0", 1, "5 0 0")]
    public void Path_IsStretchedAndTurned(string from, string to, float time, string expected)
    {
        // Keys are a time and a place. The drawn path is 10 long, so ends 20 apart double it: at
        // time 1 its height of 2 becomes 4, at z 10. Time 9 lies past the last key and gives the
        // end.
        var path = make("0 0 0 0, 1 0 2 5, 2 0 0 10");
        path.StartTransform = at(from);
        path.EndTransform = at(to);

        var place = path.GetTransformAtTime(time);

        Assert.True(Vector3.Distance(at(expected).position, place.position) < 1e-4f, $"{place.position}");
        // The clip keys Path.Scale with a 2, yet the result has the scale of its ends, which is
        // one.
        Assert.Equal(Vector3.One, place.scale);
    }

    /// <summary>Places that are no numbers would make a card vanish.</summary>
    [Fact]
    public void PathWithoutLength_StaysAtItsStart()
    {
        // With a single key the path has a length of zero to divide by. The start must come back
        // whole, without the end's scale of 3.
        var path = make("0 0 0 0");
        path.StartTransform = at("1 2 3");
        path.EndTransform = at("4 5 6") with { scale = new Vector3(3) };
        Assert.Equal(at("1 2 3"), path.GetTransformAtTime(0));
    }

    [Fact]
    public void PathFollowsItsEnds_AndCanKeepItsOwnRotation()
    {
        var path = make("0 0 0 0, 2 0 0 10");
        var end = game.Add<Animator>().Transform;
        end.LocalRotation = Rotations.FromEuler(0, 90, 0);
        // The end is moved only after it was assigned, so the 4, half of 8, shows that the path
        // reads it anew.
        path.End = end;
        end.LocalPosition = new Vector3(8, 0, 0);
        Assert.Equal(4, path.GetTransformAtTime(1).position.X, 4);
        Assert.Equal(45, Rotations.Angle(Quaternion.Identity, path.GetTransformAtTime(1).rotation), 2);

        path.RotationBlend = 0;
        Assert.Equal(0, Rotations.Angle(Quaternion.Identity, path.GetTransformAtTime(1).rotation), 2);

        // An even blend would have turned by 4.5 degrees at time 0.1 of 2; here all 90 are
        // expected at once.
        path.LookAtTarget = true;
        Assert.Equal(90, Rotations.Angle(Quaternion.Identity, path.GetTransformAtTime(0.1f).rotation), 2);
    }

    private static GlobalTransform at(string place)
    {
        // The invariant culture keeps "0.5" readable on systems that write a decimal comma.
        var numbers = place.Split(' ').Select(static number => float.Parse(number, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
        return GlobalTransform.IdentityTransform with { position = new Vector3(numbers) };
    }

    /// <summary>
    /// The clip must not play by itself, since the tests choose the time.
    /// </summary>
    private PathAnimator make(string keys) => game.Build<PathAnimator>(
        "<PathAnimator/><Path/><ClipPlayer playsAtStart='false'><Clips><AnimationClip><Tracks>"
        + $"<Track member='Path.Position' keys='linear {keys}'/><Track member='Path.Scale' keys='0 2'/></Tracks></AnimationClip></Clips></ClipPlayer>");
}
