/*
 * Asks the defender for blocks and writes them into the current attack. Do offers fast spells and
 * every possible block in one decision, along with the blocks that Taunt demands. Answered either
 * plays the one spell and lets the step come again, or records the blocks, reports them and
 * strengthens Defiant attackers. AnswerBlocks and the damage steps then read Blocks and Blocked
 * from the attack.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;
using vantrel.server.matches.state;

namespace vantrel.server.matches.fights;

/// <summary>The defender blocks. Before that they may play fast spells.</summary>
internal sealed record ChooseBlocks : Step
{
    public override void Do(Match match)
    {
        if (match.Attack!.Attackers.Count == 0)
        {
            return;
        }

        match.Enter(Phase.Block);
        var defender = 1 - match.Active;
        var blocks = new List<Option>();

        foreach (var unit in match.InPlay)
        {
            if (unit.Owner == defender && attackersFor(match, unit) is { Count: > 0 } attackers)
            {
                blocks.Add(new Option(Act.Block, unit.Entity, new TargetStep(attackers)));
            }
        }

        // Find must not fail here: this relies on LeaveFight having removed attackers that are no
        // longer in play.
        List<Entity> taunting = [.. match.Attack.Attackers.Where(attacker => match.Find(attacker)!.Keywords.Has(Keywords.Taunt))];
        // If one unit can block taunting attackers A and B and another only A, both must be
        // blocked: the first is moved to B so that the second can take A. Plays are added only
        // afterwards, as this expects nothing but blocks.
        var least = Taunt.LeastBlocks(blocks, taunting);
        var options = new List<Option>();
        match.AddPlays(defender, fastOnly: true, options);
        options.AddRange(blocks);

        // Without options nothing is asked, and the attack keeps its empty Blocks.
        if (options.Count > 0)
        {
            match.Ask(this, new Decision(defender, Question.Block, options) { CanPass = least.Count == 0, LeastBlocks = least, Taunting = taunting });
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        // The step is queued again, so that options and least blocks are worked out anew for what
        // the spell has left in play.
        if (answer.Moves is [{ Act: Act.Play }])
        {
            match.Do(this);
            match.Play(decision, answer);
            return;
        }

        Block[] blocks = [.. answer.Moves.Select(move => new Block(move.Source, move.Targets[0]))];
        // Two units blocking the same attacker make two Blocks but one entry in Blocked. A pass
        // has no moves and leaves both empty.
        match.Attack = match.Attack! with { Blocks = blocks, Blocked = [.. blocks.Select(block => block.Attacker).Distinct()] };

        match.Report?.Tell(new FightersChosen());

        foreach (var block in blocks)
        {
            match.Report?.Tell(new Blocks(block.Blocker, block.Attacker));
        }

        match.Report?.Tell(Over.Instance);

        match.Enter(Phase.BeforeFight);

        // Goes by block, not by attacker: a Defiant unit with two blockers gets +2/+2 this turn.
        foreach (var block in blocks)
        {
            var attacker = match.Find(block.Attacker)!;

            if (attacker.Keywords.Has(Keywords.Defiant))
            {
                attacker.Give(1, 1, Keywords.None, thisTurnOnly: true);
            }
        }
    }

    /// <summary>
    /// Flying attackers need a flying blocker, but flying units can block those on the ground too.
    /// </summary>
    public static bool CanBlock(CardInPlay blocker, CardInPlay attacker) =>
        blocker is { IsUnit: true, IsExerted: false, IsStunned: false }
        && !attacker.Keywords.Has(Keywords.Unblockable)
        && (!attacker.Keywords.Has(Keywords.Flying) || blocker.Keywords.Has(Keywords.Flying));

    private static List<Entity> attackersFor(Match match, CardInPlay blocker)
    {
        var attackers = new List<Entity>();

        foreach (var attacker in match.Attack!.Attackers)
        {
            if (CanBlock(blocker, match.Find(attacker)!))
            {
                attackers.Add(attacker);
            }
        }

        return attackers;
    }
}
