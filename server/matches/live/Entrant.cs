using vantrel.server.accounts;
using vantrel.server.matches.state;
using vantrel.server.sessions;

namespace vantrel.server.matches.live;

/// <summary>Who wants to play, and with which deck.</summary>
internal sealed record Entrant(Session Session, IReadOnlyList<Printed> Deck)
{
    /// <summary>How he wants to be seen, by the names of his deck's piles.</summary>
    public IReadOnlyDictionary<string, Guid[]> Chosen { get; init; } = new Dictionary<string, Guid[]>();

    public Account Account => Session.Account!;
}
