using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.telling;

namespace vantrel.server.campaigns.guided;

/// <summary>
/// Leads one player through a match. Whenever they have to decide something, the first step of the script that fits and isn't over has its turn.
/// It ends with their answer, unless they have done something else and could still do what they were told. Steps that never fit are left out.
/// </summary>
/// <param name="hasLost">Whether the player has lost this match before.</param>
internal sealed class Guide(GuidedMatch script, string picture, bool hasLost)
{
    private readonly List<Step> ahead = [.. script.Steps];

    /// <summary>The place of the step that has its turn; below 0 if none has.</summary>
    private int told = -1;

    private bool hasBegun;
    private Decision? current;
    private Advice? advice;

    /// <summary>What they are guided through now; none if they may do what they like.</summary>
    public Step? Open { get; private set; }

    /// <summary>Called before the player is offered what they have to decide.</summary>
    public void Ask(Match match, Decision decision, Telling telling)
    {
        // They have only begun to answer.
        if (ReferenceEquals(decision, current))
        {
            return;
        }

        TakeBack(telling);
        current = decision;

        if (Next(match, decision) is { } step)
        {
            Open = step = !hasBegun && hasLost && script.AfterLoss is { } again ? step with { Read = [again] } : step;
            hasBegun = true;
            tell(match, decision, step, telling);
        }
    }

    /// <summary>The step for this decision.</summary>
    public Step? Next(Match match, Decision decision)
    {
        told = ahead.FindIndex(step => step.Fits(match, decision));
        return told < 0 ? null : ahead[told];
    }

    /// <summary>The player has decided, or time has for them. The match hasn't gone on yet.</summary>
    public void Answered(Match match, Answer answer, Telling telling)
    {
        Follow(match, answer);
        TakeBack(telling);
    }

    /// <summary>Sees whether the step is over. What was read or heard once isn't repeated.</summary>
    public void Follow(Match match, Answer answer)
    {
        if (told < 0)
        {
            return;
        }

        if (ahead[told].Outlasts(match, answer))
        {
            ahead[told] = ahead[told] with { Read = [], Voice = null, Shown = null };
        }
        else
        {
            ahead.RemoveAt(told);
        }

        told = -1;
    }

    /// <summary>
    /// The player comes back in the middle of a step. What their client may still know of it is taken back first: hidden arrows never return.
    /// </summary>
    public void Resume(Match match, Telling telling)
    {
        if (Open is { } step && current is { } decision)
        {
            TakeBack(telling);
            (current, Open) = (decision, step);
            tell(match, decision, step, telling);
        }
    }

    /// <summary>What the player was told is over.</summary>
    public void TakeBack(Telling telling)
    {
        advice?.TakeBack(telling);
        (current, Open, advice) = (null, null, null);
    }

    private void tell(Match match, Decision decision, Step step, Telling telling)
    {
        advice = new Advice(match, decision, step, telling, picture);
        advice.Give();
    }
}
