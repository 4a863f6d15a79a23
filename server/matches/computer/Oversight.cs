using vantrel.server.cards;
using vantrel.server.matches.decisions;
using vantrel.server.matches.fights;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>
/// What somebody does who doesn't look closely. They forget to block and to answer, play any card that does some good rather than the
/// best one, and leave at home whoever could die of an attack. But they never sleep: they spend their power, and attack where they have
/// nothing to lose.
/// </summary>
/// <param name="share">How many of a hundred times.</param>
internal sealed class Oversight(int share, ulong seed)
{
    private Dice dice = new(seed);

    /// <returns>None if they see all there is to see.</returns>
    public Answer? Of(Match match, Decision decision, Answer best)
    {
        var seen = best.Moves switch
        {
            [{ Act: Act.Attack }, ..] => new([.. best.Moves.Where(move => isObvious(match, decision, move.Source) || !overlooks())]),
            [{ Act: Act.Block }, ..] => new([.. best.Moves.Where(_ => !overlooks())]),
            [{ Act: Act.Play } play] when decision.CanPass && match.CardOf(play.Source).Kind != CardKind.Power && overlooks() =>
                decision.Question == Question.Main ? new(dice.Pick([.. new Gains(match, decision).Good])) : Answer.Pass,
            _ => best,
        };
        return seen.Moves.SequenceEqual(best.Moves) || !decision.Allows(seen) ? null : seen;
    }

    private bool overlooks() => dice.Roll(100) < share;

    /// <summary>Whether the unit has no choice, or survives even if all block it that can.</summary>
    private static bool isObvious(Match match, Decision decision, Entity unit)
    {
        var attacker = match.Find(unit)!;

        // Whoever is deadly does all that it takes.
        return decision.MustAttack.Contains(unit) || attacker.Health > match.InPlay
            .Where(card => card.Owner != decision.Seat && ChooseBlocks.CanBlock(card, attacker))
            .Sum(blocker => match.DamageBy(blocker.Entity) * attacker.Health / match.DamageToKill(blocker.Entity, unit));
    }
}
