using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;

namespace vantrel.server.matches.plays;

/// <summary>The opponent of the newest spell's owner may answer it. If they don't, it takes effect, then the same for the one below.</summary>
internal sealed record AnswerSpells : Step
{
    public override void Do(Match match)
    {
        if (match.Stack is { } newest && !match.AskForFastPlays(this, 1 - newest.Owner))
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
        var deed = new Deed(spell.Card, spell.Owner, match.CardOf(spell.Card).Lines[0]) { IsSpell = true, Chosen = spell.Chosen };
        match.Open(new Resolution(spell));
        match.Do(new CarryOut(deed, 0), this);
    }
}
