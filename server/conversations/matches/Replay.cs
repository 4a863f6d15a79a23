using vantrel.server.matches.live;

namespace vantrel.server.conversations.matches;

/// <summary>The player wants to see once more what has happened since their last answer.</summary>
internal sealed class Replay : MatchRequest
{
    public string? QueueName { get; init; }

    public override void Do(LiveMatch match, int seat) => match.Table.Replay(seat);
}
