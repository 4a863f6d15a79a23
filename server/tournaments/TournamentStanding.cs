namespace vantrel.server.tournaments;

/// <summary>Somebody in the standings of a tournament.</summary>
internal sealed record TournamentStanding(Guid AccountID, string Name, string Picture, int Wins, int Losses)
{
    /// <summary>The won matches of a league that only decide between equals.</summary>
    public int Tiebreakers { get; init; }

    /// <summary>The other way in that they have taken; empty for the usual one.</summary>
    public string Way { get; init; } = "";
}
