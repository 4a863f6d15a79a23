using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.steps;

namespace vantrel.server.matches.plays;

/// <summary>The opponent of the newest spell's owner may answer it. If he doesn't, it takes effect, then the same for the one below.</summary>
internal sealed record AnswerSpells : Step
{
    public override void Do(Match match)
    {
        if (match.Stack is not { } newest)
        {
            return;
        }

        var options = new List<Option>();
        match.AddPlays(1 - newest.Owner, fastOnly: true, options);

        if (options.Count > 0)
        {
            match.Ask(this, new Decision(1 - newest.Owner, Question.Response, options) { CanPass = true });
        }
        else
        {
            resolve(match);
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        if (answer.Moves.Count == 0)
        {
            resolve(match);
        }
        else
        {
            match.Do(this);
            match.Play(decision, answer);
        }
    }

    private void resolve(Match match)
    {
        var spell = match.Stack!;
        match.Stack = spell.Below;
        match.Open(new Resolution(spell));
        match.Do(new CarryOut(new Deed(spell.Card, spell.Owner, match.CardOf(spell.Card).Lines[0]) { IsSpell = true, Chosen = spell.Chosen }, 0), this);
    }
}
