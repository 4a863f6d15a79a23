/*
 * Wraps a record of won points for the categories and turns it into components for the views. The
 * source text is resolved once at construction, while the other values are read from the record
 * each time.
 */
using vantrel.data;

namespace vantrel.tournaments.points;

/// <summary>Points that were won at once.</summary>
public sealed class QCPEntry(VantrelQCPRecord record)
{
    public int Amount => record.Amount;

    public int Season => record.Season;

    public string Category => record.Category;

    public ZarnTime Timestamp => record.Timestamp;

    /// <summary>
    /// Empty if the record names no source.
    /// </summary>
    public string Source { get; } = record.Source?.DisplayText ?? "";

    /// <summary>
    /// Builds a new composition on each call.
    /// </summary>
    public DataComposition GetDataComposition() => new(new CountData(Amount), new DateTimeData(Timestamp.Timestamp), new BasicDescription(Source));

    public override string ToString() => $"[QCPEntry: {Amount} points in season {Season} for {Category} on {Timestamp} from {Source}]";
}

/// <summary>How many there are of something.</summary>
public sealed class CountData(int count) : DataComponent
{
    public int Count => count;
}

/// <param name="timestamp">In milliseconds since 1970.</param>
public sealed class DateTimeData(long timestamp) : DataComponent
{
    public long Timestamp => timestamp;
}
