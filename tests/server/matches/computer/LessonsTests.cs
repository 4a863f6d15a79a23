using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.tests.matches.computer;

public sealed class LessonsTests
{
    /// <summary>Whoever plays what shines and compares numbers is to win one of the first two matches, but not all for ever.</summary>
    [Fact]
    public void Newcomers_WinMostOfTheirFirstMatches_AndFewerLater()
    {
        var (first, later) = (winsOfNewcomer(matchesWon: 0), winsOfNewcomer(matchesWon: 4));
        Assert.InRange(first, 0.6, 0.85);
        Assert.InRange(later, 0.15, 0.5);
    }

    /// <summary>With all theme decks.</summary>
    private static double winsOfNewcomer(int matchesWon)
    {
        const int matches = 140;
        var won = 0;

        for (var i = 0; i < matches; i++)
        {
            var dice = new Dice((ulong)i);
            var computer = Lessons.After(matchesWon, TimeSpan.Zero, (ulong)i);
            var match = Match.Begin(new MatchSetup((ulong)i, themeDeck(i), themeDeck(i / CardSet.Shipped.Decks.Count)));

            while (match.Result is null)
            {
                var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
                Assert.True(match.Answer(decision.Seat, decision.Seat == 0 ? decideAsNewcomer(match, decision, ref dice) : computer.Decide(match, decision)));
            }

            won += match.Result.Winner == 0 ? 1 : 0;
        }

        return won / (double)matches;
    }

    /// <summary>Keeps the first hand, plays in any order whatever seems to do good, and fights where the numbers look well, if he thinks of it.</summary>
    private static Answer decideAsNewcomer(Match match, Decision decision, ref Dice dice)
    {
        if (decision.Question == Question.Redraw)
        {
            return new(new Move(Act.Keep, Entity.Player(decision.Seat)));
        }

        var gains = new Gains(match, decision);
        var mustChoose = !decision.CanPass && decision.Question != Question.Block;
        Move[] plays = [.. decision.Options.Where(option => option.Act is not (Act.Attack or Act.Block))
            .Select(gains.Best).Where(play => play.Gain > 0 || mustChoose).Select(play => play.Move)];

        if (plays.Length > 0 && (mustChoose || decision.Question != Question.Response || dice.Roll(2) == 0))
        {
            return new(dice.Pick(plays));
        }

        var fights = new List<Move>(decision.LeastBlocks);

        foreach (var option in decision.Options.Where(option => option.Act is Act.Attack or Act.Block && !fights.Exists(fight => fight.Source == option.Source)))
        {
            var unit = match.Find(option.Source)!;
            var enemies = option.Act == Act.Attack
                ? match.InPlay.Where(card => card.Owner != decision.Seat && card is { IsUnit: true, IsExerted: false, IsStunned: false }).ToList()
                : [.. option.Steps[0].From.Where(attacker => !fights.Exists(block => block.Targets[0] == attacker)).Select(attacker => match.Find(attacker)!)];

            if (option.Act == Act.Block)
            {
                enemies.RemoveAll(enemy => !looksWell(unit, enemy));
            }

            if (decision.MustAttack.Contains(option.Source) || (dice.Roll(5) > 0 && enemies.TrueForAll(enemy => looksWell(unit, enemy)) && (option.Act == Act.Attack || enemies.Count > 0)))
            {
                fights.Add(option.Act == Act.Attack ? new Move(Act.Attack, option.Source) : new Move(Act.Block, option.Source, enemies[0].Entity));
            }
        }

        return new([.. fights]);
    }

    private static bool looksWell(CardInPlay mine, CardInPlay theirs) => theirs.Strength < mine.Health || mine.Strength >= theirs.Health;

    private static PlayerSetup themeDeck(int deck) => PlayerSetup.Of(CardSet.Shipped.Decks[deck % CardSet.Shipped.Decks.Count], CardSet.Shipped);
}
