/*
 * Carries out a deed one clause at a time, each as a step of its own that holds the deed and the
 * index of the clause. Do first asks for whatever still has to be chosen; Answered then hands the
 * match the same clause again, with the choices added to the deed. Once nothing is left to ask,
 * the targets are gathered, filtered through Aegis and given to the clause's rule, while a step
 * for the next clause carries on what was learned. The step past the last clause closes the deed.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;
using vantrel.server.matches.state;

namespace vantrel.server.matches.abilities;

/// <summary>One effect of a spell or ability, and then those that follow.</summary>
internal sealed record CarryOut(Deed Deed, int Clause) : Step
{
    public override bool BelongsToAbility => true;

    public override void Do(Match match)
    {
        // One past the last clause, so a line without clauses ends here at once.
        if (Clause == Deed.Line.Clauses.Count)
        {
            if (Deed.IsSpell)
            {
                match.Stack = match.Stack!.Below;
                match.PutIntoVoid(Deed.Source, Deed.Owner, Place.Stack);
            }

            match.Close();
            return;
        }

        // After the answer this clause runs from the top again, and targets already chosen are no
        // longer asked for. Where nothing fits there is no question either, and the target stays
        // empty.
        if (questions(match) is { Count: > 0 } steps)
        {
            match.Ask(this, new Decision(Deed.Owner, Question.Targets, [new Option(Act.Choose, Deed.Source, 0, steps)]) { Source = Deed.Source });
            return;
        }

        var clause = Deed.Line.Clauses[Clause];
        var targets = new IReadOnlyList<Entity>[clause.Targets.Count];

        for (var i = 0; i < targets.Length; i++)
        {
            targets[i] = targetsOf(match, clause.Targets[i], i);
        }

        // The targets were gathered with the old It, so they still refer to the clause before. A
        // clause without targets passes that It on unchanged.
        var next = targets.Length == 0 ? Deed : Deed with { It = [.. targets.SelectMany(some => some)] };

        // The deed goes from one target to the next, so a unit that Aegis protects from the first
        // stays protected from the others and in later clauses.
        for (var i = 0; i < targets.Length; i++)
        {
            (next, targets[i]) = Aegis.Protect(match, next, targets[i]);
        }

        match.Do(new CarryOut(next, Clause + 1));

        // One empty target is enough to drop the whole effect, but the next clause still follows.
        // A clause without targets passes, as All is true for none.
        if (targets.All(some => some.Count > 0))
        {
            match.Report?.Tell(new Reaches(Deed.Source, clause.Effect, reached(clause, targets)));
            clause.Rule.Do(match, next, clause.Effect, targets);
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer) =>
        match.Do(new CarryOut(Deed with { Chosen = [.. Deed.Chosen, .. Choices(decision, answer.Moves[0])] }, Clause));

    /// <summary>For which words of the text each target was chosen.</summary>
    public static IEnumerable<Choice> Choices(Decision decision, Move move) => decision.Options.First(option => option.Allows(move)).Steps
        .Select((step, i) => new Choice(step.Clause, step.Target, move.Targets[i]));

    /// <summary>What has to be chosen before the effect can happen.</summary>
    private List<TargetStep> questions(Match match)
    {
        var clause = Deed.Line.Clauses[Clause];
        var steps = new List<TargetStep>();

        for (var i = 0; i < clause.Targets.Count; i++)
        {
            var target = clause.Targets[i];

            // A spell's targets in play are not asked for here: they have to be in Chosen already,
            // or they stay empty.
            if (target.Pick == Pick.Choice
                && !(Deed.IsSpell && target.Of.Zone == Zone.Play)
                && chosenFor(i) == Entity.None
                && match.Select(target.Of, Deed.Owner, Deed.This) is { Count: > 0 } from)
            {
                steps.Add(new TargetStep(from) { Effect = clause.Effect, Clause = Clause, Target = i });
            }
        }

        return steps;
    }

    /// <summary>Those that are still there and fit.</summary>
    private IReadOnlyList<Entity> targetsOf(Match match, Target target, int i)
    {
        switch (target.Pick)
        {
            // Checked again, because the chosen one may have gone or changed since.
            case Pick.Choice:
                var chosen = chosenFor(i);
                return chosen != Entity.None && match.Fits(target.Of, Deed.Owner, Deed.This, chosen) ? [chosen] : [];
            case Pick.Each:
                return match.Select(target.Of, Deed.Owner, Deed.This);
            case Pick.Random:
                return match.Select(target.Of, Deed.Owner, Deed.This) is { Count: > 0 } from ? [match.Dice.Pick(from)] : [];
            case Pick.This:
                return match.Find(Deed.This) is null ? [] : [Deed.This];
            default:
                return [.. Deed.It.Where(it => it.IsPlayer || match.Find(it) is not null)];
        }
    }

    /// <summary>Those to whom nobody has seen a spell on its way yet. What gives power or influence reaches its owner.</summary>
    private List<Entity> reached(Clause clause, IReadOnlyList<Entity>[] targets) => clause.Effect.GivesPower
        ? [Entity.Player(Deed.Owner)]
        : [.. targets.Where((_, i) => !Deed.IsSpell || clause.Targets[i] is not { Pick: Pick.Choice, Of.Zone: Zone.Play }).SelectMany(some => some)];

    private Entity chosenFor(int target)
    {
        foreach (var choice in Deed.Chosen)
        {
            if (choice.Clause == Clause && choice.Target == target)
            {
                return choice.Entity;
            }
        }

        // Means that nothing was chosen for this target.
        return Entity.None;
    }
}
