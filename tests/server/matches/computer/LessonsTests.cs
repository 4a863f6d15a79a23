using vantrel.server.cards;
using vantrel.server.matches.computer;

namespace vantrel.server.tests.matches.computer;

public sealed class LessonsTests
{
    /// <summary>Whoever plays what shines and compares numbers is to win one of the first two matches, though not unhurt, and not all for ever.</summary>
    [Fact]
    public void Newcomers_WinMostOfTheirFirstMatches_ButNotUnhurt_AndFewerLater()
    {
        var (first, later) = (afterWins(0), afterWins(4));
        Assert.InRange(first.Wins, 0.55, 0.7);
        Assert.InRange(first.UnhurtWins, 0, 0.15);
        Assert.InRange(first.HealthOfWinners, 8, 17);
        Assert.InRange(later.Wins, 0.1, 0.4);

        static Trials afterWins(int matches) =>
            Trials.Play(420, Trials.WithThemeDecks(CardSet.Shipped), seed => new Newcomer(seed), seed => Lessons.After(matches, TimeSpan.Zero, seed));
    }
}
