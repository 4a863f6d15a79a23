/*
 * Decides by simple estimates and dice, without trying anything out. Decide keeps the first hand,
 * then picks by chance among the options that Gains rates above zero, and only if it plays none
 * puts together attacks or blocks with looksWell. The dice carry their state from call to call, so
 * a seed repeats its choices only for the same decisions in the same order.
 */
using vantrel.server.matches.decisions;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>
/// Somebody in their first matches, by whom is measured how hard the computer is. They keep their first hand, play in any order whatever
/// seems to do good, and fight where the numbers look well, if they think of it.
/// </summary>
internal sealed class Newcomer(ulong seed) : IPlayer
{
    private Dice dice = new(seed);

    public Answer Decide(Match match, Decision decision)
    {
        if (decision.Question == Question.Redraw)
        {
            return new(new Move(Act.Keep, Entity.Player(decision.Seat)));
        }

        var gains = new Gains(match, decision);
        // Where passing isn't allowed, options that lose something stay in, so that there is an
        // answer.
        var mustChoose = !decision.CanPass && decision.Question != Question.Block;
        Move[] plays = [.. decision.Options.Where(option => option.Act is not (Act.Attack or Act.Block))
            .Select(gains.Best).Where(play => play.Gain > 0 || mustChoose).Select(play => play.Move)];

        if (plays.Length > 0 && (mustChoose || decision.Question != Question.Response || dice.Roll(2) == 0))
        {
            return new(dice.Pick(plays));
        }

        // Starts from the blocks that are forced. The query below runs lazily and sees this list
        // grow, so no unit is used twice.
        var fights = new List<Move>(decision.LeastBlocks);

        foreach (var option in decision.Options.Where(option => option.Act is Act.Attack or Act.Block
            && !fights.Exists(fight => fight.Source == option.Source)))
        {
            var unit = match.Find(option.Source)!;
            var enemies = option.Act == Act.Attack
                ? match.InPlay.Where(card => card.Owner != decision.Seat && card is { IsUnit: true, IsExerted: false, IsStunned: false }).ToList()
                : [.. option.Steps[0].From.Where(attacker => !fights.Exists(block => block.Targets[0] == attacker)).Select(attacker => match.Find(attacker)!)];

            if (option.Act == Act.Block)
            {
                enemies.RemoveAll(enemy => !looksWell(unit, enemy));
            }

            // Whoever must attack goes without a roll. An attacker has to look well against each
            // possible blocker, and having none is fine; a blocker needs somebody left to block.
            if (decision.MustAttack.Contains(option.Source)
                || (dice.Roll(5) > 0 && enemies.TrueForAll(enemy => looksWell(unit, enemy)) && (option.Act == Act.Attack || enemies.Count > 0)))
            {
                fights.Add(option.Act == Act.Attack ? new Move(Act.Attack, option.Source) : new Move(Act.Block, option.Source, enemies[0].Entity));
            }
        }

        return new([.. fights]);
    }

    /// <summary>
    /// An even trade counts as well: 2/3 against 3/2 would die, but kills too.
    /// </summary>
    private static bool looksWell(CardInPlay mine, CardInPlay theirs) => theirs.Strength < mine.Health || mine.Strength >= theirs.Health;
}
