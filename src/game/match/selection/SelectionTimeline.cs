using vantrel.match.state;

namespace vantrel.match.selection;

/// <summary>The match as it is, however much of it is still to be shown.</summary>
public sealed class SelectionTimeline
{
    /// <summary>Null until the match is known.</summary>
    public VantrelEntities? Entities { get; set; }
}
