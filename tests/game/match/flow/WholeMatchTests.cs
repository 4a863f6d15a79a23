using vantrel.server;

namespace vantrel.match.tests.flow;

/// <summary>Matches over the real line, from the first hand to the last blow.</summary>
public sealed class WholeMatchTests
{
    private const int players = 5;
    private const int matchesEach = 4;
    private const int matchesShown = 3;

    /// <summary>Whatever is asked can be answered, and the client always knows how the match stands. Two of the players have bad lines.</summary>
    [Fact]
    public void EveryQuestion_IsAnswered_UntilSomebodyHasWon()
    {
        using var server = LocalServer.Start();
        Parallel.For(0, players, new ParallelOptions { MaxDegreeOfParallelism = players }, number =>
        {
            using var player = new HeadlessPlayer(server, $"player{number}") { HasBadLine = number < 2 };

            for (var i = 0; i < matchesEach; i++)
            {
                player.Play((number * matchesEach) + i);
            }
        });

        Assert.Empty(server.Complaints);
    }

    /// <summary>However the match and the line go, the board shows all of it, and nothing of it stays that should be over.</summary>
    [Fact]
    public void WholeMatches_AreShownOnTheBoard()
    {
        using var server = LocalServer.Start();
        using var player = new HeadlessPlayer(server, "ann", MatchClient.Board) { LooksBack = true };

        for (var i = 0; i < matchesShown; i++)
        {
            player.HasBadLine = i > 0;
            player.Play(i);
        }
    }
}
