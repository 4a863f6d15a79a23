using vrk.engine.content;

namespace vrk.engine.animation;

/// <summary>
/// Changes members of components over time and calls methods at given moments. It finds objects, components, members and
/// methods by name, starting from the object of whoever plays it, so that many can share one clip.
/// </summary>
/// <remarks>
/// Every call whose moment is reached is made, once for each pass through the clip, in the order of time, however long a
/// frame took: one at the very beginning when the clip starts, one at the very end also when the clip is left just then.
/// Calls that still lie ahead when a clip is left early are not made. A call behind the end counts as one at the end.
/// </remarks>
public sealed partial class AnimationClip : Asset
{
    /// <summary>What is meant to happen at one moment must not be parted by the last digits of a number.</summary>
    private const double rounding = 1e-6;

    private float? length;
    private Call[]? callsInOrder;

    /// <summary>In seconds. Unless it is set, the clip ends with its last key or call.</summary>
    [Authored]
    public float Length
    {
        get => length ??= Math.Max(Tracks.Select(track => track.End).Append(0).Max(), Calls.Select(call => call.At).Append(0).Max());
        set => length = value;
    }

    /// <summary>Whether the clip stays at its end, starts over or runs back and forth.</summary>
    [Authored]
    public CurveEnd End { get; set; }

    [Authored]
    public List<Track> Tracks { get; } = [];

    [Authored]
    public List<Call> Calls { get; } = [];

    /// <summary>Whether it goes on for ever. A clip without length never does.</summary>
    internal bool Repeats => End != CurveEnd.Clamp && Length > 0;

    /// <summary>The place in the clip after it has been played for a while.</summary>
    internal float PlaceAfter(double played)
    {
        double end = Length;

        if (!Repeats)
        {
            return (float)Math.Min(played, end);
        }

        var pass = Math.Floor(played / end);
        var place = played - (pass * end);
        return (float)(isBackwards(pass) ? end - place : place);
    }

    /// <summary>What of the clip a player could not play.</summary>
    internal IEnumerable<string> FindFaults(SceneObject player) =>
        Tracks.Select(track => track.Find(player, out _)).OfType<string>().Concat(Calls.Select(call => call.FindFault(player)).OfType<string>());

    /// <summary>Notes the calls that are due when the clip goes on from one moment to another.</summary>
    /// <param name="from">For how long it had been played.</param>
    /// <param name="to">For how long it has been played now.</param>
    /// <param name="begins">Whether the first moment counts as well.</param>
    /// <param name="owner">Whose components are called.</param>
    /// <param name="due">Takes the calls.</param>
    internal void NoteCalls(double from, double to, bool begins, SceneObject owner, DueCalls due)
    {
        callsInOrder ??= [.. Calls.OrderBy(call => call.At)];

        if (callsInOrder.Length == 0 || (from == to && !begins))
        {
            return;
        }

        double end = Length;
        from = begins ? from - (2 * rounding) : from;
        var lastPass = Repeats ? Math.Floor(to / end) : 0;

        for (var pass = Repeats ? Math.Max(Math.Floor(from / end), 0) : 0; pass <= lastPass; pass++)
        {
            var backwards = isBackwards(pass);

            for (var i = 0; i < callsInOrder.Length; i++)
            {
                var call = callsInOrder[backwards ? callsInOrder.Length - 1 - i : i];
                var at = Math.Min(call.At, end);
                var into = backwards ? end - at : at;
                var isAgain = into == 0 && pass > 0;

                // Whoever leaves a clip at the end of a pass is not in the next one yet.
                var moment = (pass * end) + into + (isAgain ? rounding : -rounding);

                // Where a clip turns round, the pass before has made the call.
                if (moment > from && moment <= to && !(isAgain && End == CurveEnd.PingPong))
                {
                    due.Add(owner, call);
                }
            }
        }
    }

    private bool isBackwards(double pass) => End == CurveEnd.PingPong && pass % 2 != 0;
}
