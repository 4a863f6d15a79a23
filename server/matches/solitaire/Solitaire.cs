using vantrel.server.accounts;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;

namespace vantrel.server.matches.solitaire;

/// <summary>A match against one of the server's own opponents.</summary>
/// <param name="Setup">What it begins with. The player has the first side.</param>
internal sealed record Solitaire(MatchSetup Setup, Purpose Purpose)
{
    /// <summary>How much depends on it.</summary>
    public string Mode { get; init; } = Game.Casual;

    /// <summary>None for somebody whom the cards suit.</summary>
    public Participant? Opponent { get; init; }
}

/// <summary>Has matches that clients can ask for by their identifiers. Writing the class is all it takes to add some.</summary>
internal abstract class Solitaires
{
    private static readonly Solitaires[] all = Parts.Find<Solitaires>();

    /// <summary>The one with this identifier, if this player can play it now; otherwise none.</summary>
    /// <param name="request">What their client wants, which decides nothing that is worth something.</param>
    public abstract Solitaire? Find(LocalServer server, Account account, VantrelRequestSinglePlayerMatch request);

    public static Solitaire? FindAny(LocalServer server, Account account, VantrelRequestSinglePlayerMatch request) =>
        all.Select(one => one.Find(server, account, request)).FirstOrDefault(static found => found is not null);
}
