using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.fights;

/// <summary>All attack together: the enemy player, or a site of theirs if they have any and the attacker wants it.</summary>
/// <param name="Attackers">At least one.</param>
/// <param name="IsForced">Whether their player wanted no attack, and isn't asked about it either.</param>
internal sealed record DeclareAttack(IReadOnlyList<Entity> Attackers, bool IsForced = false) : Step
{
    public override void Do(Match match)
    {
        var enemy = Entity.Player(1 - match.Active);
        var sites = match.InPlay.Where(card => card.Owner == enemy.Seat && card.Printed.Kind == CardKind.Site).Select(site => site.Entity).ToList();

        if (sites.Count == 0 || IsForced)
        {
            declare(match, enemy);
        }
        else
        {
            var target = new Option(Act.Choose, Attackers[0], new TargetStep([enemy, .. sites]));
            match.Ask(this, new Decision(match.Active, Question.AttackTarget, [target]) { Source = Attackers[0], Attackers = Attackers });
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        if (answer.Moves is [var chosen])
        {
            declare(match, chosen.Targets[0]);
        }
    }

    private void declare(Match match, Entity target)
    {
        match.Attack = new Attack(target, Attackers);
        match.HasAttacked = true;
        match.Report?.Tell(new FightersChosen());

        foreach (var attacker in Attackers)
        {
            match.Report?.Tell(new Attacks(attacker, target, Act.Attack));
        }

        match.Report?.Tell(Over.Instance);

        foreach (var attacker in Attackers)
        {
            var unit = match.Find(attacker)!;
            unit.HasAttacked = true;
            match.SetOff(Trigger.Attacks, unit);

            if (unit.Keywords.Has(Keywords.Warcry))
            {
                // It counts whether anybody hears of it or not.
                var bonus = ++match.Players[match.Active].NextUnitBonus;
                match.Report?.Tell(new WarcrySounded(attacker, bonus));
            }
        }

        match.Do(new ChooseBlocks(), new AnswerBlocks(match.Active, 0), new BreakDownDamage(), new FightOut());
    }
}
