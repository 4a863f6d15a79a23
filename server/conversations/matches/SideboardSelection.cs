using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

/// <summary>Between two games: whether the player is ready, and whether they begin, if that is theirs to say.</summary>
internal sealed class SideboardSelection : MatchRequest
{
    public required bool Ready { get; init; }

    public required bool First { get; init; }

    /// <summary>That of the offer.</summary>
    public int Counter { get; init; }

    public override void Do(LiveMatch match, int seat)
    {
        // Time may have run out on the way.
        if (match.Table.Between is { } between)
        {
            between.ChooseOrder(seat, First);
            between.SetReady(seat, Ready);
        }
    }
}
