using vantrel.server.cards.rules;
using vantrel.server.matches.decisions;

namespace vantrel.server.matches.plays;

/// <summary>A player has one unit or site too many and chooses which one dies.</summary>
internal sealed record GiveOneUp(Entity Latest) : Step
{
    public override bool BelongsToAbility => true;

    public override void Do(Match match)
    {
        if (match.Find(Latest) is { } latest)
        {
            var all = match.InPlay.Where(card => card.Owner == latest.Owner && !card.Printed.IsAttachment).Select(card => card.Entity);
            var choice = new Option(Act.Choose, Latest, new TargetStep([.. all]));
            match.Ask(this, new Decision(latest.Owner, Question.GiveUp, [choice]) { Source = Latest });
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        var given = match.Find(answer.Moves[0].Targets[0])!;

        // No second wind for it: there is no room.
        given.Used |= Keywords.SecondWind;
        given.IsDoomed = true;
    }
}
