using vantrel.match.selection;

namespace vantrel.match.state;

/// <summary>What the server has told of the current match.</summary>
public sealed class MatchQueues : Component
{
    /// <summary>Null outside of a match.</summary>
    public SelectionTimeline? GetSelectionTimeline { get; set; }
}
