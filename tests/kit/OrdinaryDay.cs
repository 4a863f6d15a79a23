namespace vrk.testing;

/// <summary>
/// Runs on from a Wednesday in the middle of a month. Days, weeks and seasons begin and end on a server that goes by it only when a
/// test wants them to, whatever day it is for whoever runs the tests.
/// </summary>
public sealed class OrdinaryDay : TimeProvider
{
    /// <summary>One for all: what one server has stored another may go on with.</summary>
    public static readonly OrdinaryDay Clock = new();

    public static readonly DateTimeOffset Noon = new(2027, 1, 13, 12, 0, 0, TimeSpan.Zero);

    private readonly long start = System.GetTimestamp();

    private OrdinaryDay()
    {
    }

    public override DateTimeOffset GetUtcNow() => Noon + System.GetElapsedTime(start);
}
