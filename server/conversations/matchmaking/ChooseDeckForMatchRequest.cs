using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.matchmaking;

/// <summary>The player wants to play against the friend who has asked them, and now chooses a deck.</summary>
internal sealed class ChooseDeckForMatchRequest : Request
{
    public required string Path { get; init; }

    public required Guid OpponentID { get; init; }

    protected override void Answer(Session session, Account account)
    {
        session.Server.Challenges.Accept(Path, account);
        session.Server.Companions.Challenges.AwaitDeck(account, Path);
    }
}
