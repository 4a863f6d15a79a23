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
    private readonly Dictionary<string, string> speaker = new() { ["Image"] = picture };
    private readonly List<Guid> responses = [];
    private readonly List<Guid> arrows = [];
    private readonly List<Step> ahead = [.. script.Steps];

    /// <summary>The place of the step that has its turn; below 0 if none has.</summary>
    private int told = -1;

    private bool hasBegun;
    private Decision? current;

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
        foreach (var response in responses)
        {
            telling.Say(new RunClientAction(new UninstallEventResponse(response)));
        }

        foreach (var arrow in arrows)
        {
            telling.Say(new RunClientAction(new HideArrow(arrow)));
        }

        responses.Clear();
        arrows.Clear();
        (current, Open) = (null, null);
    }

    private void tell(Match match, Decision decision, Step step, Telling telling)
    {
        if (step.Shown is var (shown, about) && shown.Find(match, decision) is { } large)
        {
            telling.Say(new RunClientAction(new ZoomCard(telling.Knowledge.IDOf(large), about.Key, step.LitUp is { } lit ? [lit] : [], speaker)));
            telling.HasNews = true;
        }

        foreach (var words in step.Read)
        {
            telling.Say(new RunClientAction(new ShowVantrelPopup(words.Key, step.LitUp, speaker)));

            // So the question waits until they have read it.
            telling.HasNews = true;
        }

        if (step.Voice is { } voice)
        {
            telling.Say(new RunClientAction(new Voiceover(voice.Key)));
        }

        var only = step.MoveOf(match, decision);

        if (step.Say is not null || step.Point is not null)
        {
            arrows.Add(Guid.NewGuid());
            var at = step.Point?.Find(match, decision);
            var isAttacker = at is { } unit && decision.Options.Any(option => option.Act == Act.Attack && option.Source == unit);
            Guid[] ids = at is { } entity ? [telling.Knowledge.IDOf(entity)] : [];
            var aim = step.Target is not null && only is { Targets: [var target, ..] } && only.Source == at ? target : step.Aim?.Find(match, decision);
            var kwargs = aim is { } aimed ? new Dictionary<string, string>(speaker) { ["Aim"] = telling.Knowledge.IDOf(aimed).ToString() } : speaker;
            telling.Say(new RunClientAction(new ShowArrow(arrows[^1], ids, step.Point is { IsPlace: true } place ? place.Place : "", step.Say?.Key, kwargs)
            {
                // Who attacks already needs no pointing at.
                Name = isAttacker ? "ShowArrowWhileNotAttacking" : nameof(ShowArrow),
            }));

            // Once the fighters are declared, only the button is left.
            if (isAttacker || (at is not null && decision.Question == Question.Block))
            {
                arrows.Add(Guid.NewGuid());
                telling.Say(new RunClientAction(
                    isAttacker || step.Only is null ? new ShowArrowOnEndTurnAlways(arrows[^1]) : new ShowArrowWhileBlockerDeclared(arrows[^1])));
            }
        }

        if (step.Not is { } forbidden)
        {
            holdBack(new SelectionStepOne(forbidden.ID, IsReverse: false));
        }

        if (step.Only is { Card: { } card } && only is not null)
        {
            holdBack(new SelectionStepOne(card.ID, IsReverse: true));
            holdBack(new ContinueClick(only.Act switch
            {
                Act.Attack => [new NotAttackedWith(card.ID)],
                Act.Block => [new NotBlockedWith(card.ID)],
                _ => [],
            }));

            if (step.Target is { } target)
            {
                holdBack(new SelectionStepTwo(
                    card.ID, target.Card is { } aim ? [aim.ID] : [], target.Card is null ? [telling.Knowledge.IDOf(only.Targets[0])] : []));
            }
        }

        void holdBack(object awaited)
        {
            responses.Add(Guid.NewGuid());
            telling.Say(new RunClientAction(new InstallEventResponse(new(responses[^1], awaited, [new FailFeedback(step.Else!.Key), new NopBlock()]))));
        }
    }
}
