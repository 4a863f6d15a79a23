using vantrel.server.cards;
using vantrel.server.cards.rules;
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

    /// <summary>Whether an attack kills the player who answers it like that.</summary>
    public static bool IsFatal(Match match, Decision decision, Answer answer)
    {
        var player = match.Players[decision.Seat];
        return decision.Question == Question.Block && match.Attack!.Target.IsPlayer
            && match.Attack.Attackers.Sum(attacker => damagePast(match, attacker, answer)) >= player.Health + player.Armor;
    }

    private static int damagePast(Match match, Entity attacker, Answer answer)
    {
        Entity[] blockers = [.. answer.Moves.Where(move => move.Act == Act.Block && move.Targets[0] == attacker).Select(static block => block.Source)];
        return blockers.Length == 0 ? match.DamageBy(attacker)
            : match.KeywordsOf(attacker).Has(Keywords.Overwhelm)
                ? Math.Max(0, match.DamageBy(attacker) - blockers.Sum(blocker => match.DamageToKill(attacker, blocker)))
            : 0;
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
