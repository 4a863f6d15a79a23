using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.state;

namespace vantrel.server.matches.plays;

/// <summary>The owner of a site chooses one of its open plans, which happens at once. The last one comes when all others are done.</summary>
internal sealed record ChoosePlan(Entity Site) : Step
{
    public override void Do(Match match)
    {
        if (match.Find(Site) is { } site && open(match, site).ToArray() is { Length: > 0 } plans)
        {
            match.Ask(this, new Decision(site.Owner, Question.Plan, plans) { Source = Site });
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        var site = match.Find(Site)!;
        var plan = answer.Moves[0].Number;
        site.UsedPlans |= 1 << plan;
        match.CarryOut(site.DeedFor(site.Printed.Plans[plan]));
    }

    /// <summary>Plans that could do nothing wait.</summary>
    private static IEnumerable<Option> open(Match match, CardInPlay site)
    {
        var plans = site.Printed.Plans;
        var othersAreDone = plans.Index().All(plan => plan.Item.When == Trigger.LastPlan || site.HasUsed(plan.Index));

        foreach (var (i, plan) in plans.Index())
        {
            if (!site.HasUsed(i) && (plan.When == Trigger.Plan || othersAreDone) && plan.CanDoSomething(match, site.DeedFor(plan)))
            {
                yield return new Option(Act.Plan, site.Entity, i, []);
            }
        }
    }
}
