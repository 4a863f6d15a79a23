namespace vantrel.server.matches.telling;

/// <summary>The games that two players play one after the other in one match. Most matches have only one.</summary>
/// <param name="winsNeeded">Whoever has won so many of them has won the match.</param>
internal sealed class Series(int winsNeeded = 1)
{
    private readonly List<int> winners = [];

    /// <summary>Who has won each game so far, by their seats. Games that nobody has won aren't among them.</summary>
    public IReadOnlyList<int> Winners => winners;

    public bool HasSeveralGames => winsNeeded > 1;

    /// <summary>How many games are over.</summary>
    public int Played { get; private set; }

    /// <summary>Whether no other game follows one that has just ended.</summary>
    public bool IsOver => winsNeeded <= 1 || (winners is [.., var last] && winners.Count(winner => winner == last) >= winsNeeded);

    /// <summary>The game that is played now is the last one, however it ends.</summary>
    public void EndWithThisGame() => winsNeeded = 0;

    /// <param name="winner">Who has won a game; none if nobody has.</param>
    public void Count(int? winner)
    {
        Played++;

        if (winner is { } seat)
        {
            winners.Add(seat);
        }
    }
}
