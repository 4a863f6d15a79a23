using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.telling;

namespace vantrel.server.campaigns.guided;

/// <summary>What a player is told for one step of a guided match, and what they are kept from until it is over.</summary>
/// <param name="picture">Of who speaks.</param>
internal sealed class Advice(Match match, Decision decision, Step step, Telling telling, string picture)
{
    private readonly Dictionary<string, string> speaker = new() { ["Image"] = picture };
    private readonly List<Guid> responses = [];
    private readonly List<Guid> arrows = [];

    /// <summary>The one thing that they can do; null if there is more.</summary>
    private readonly Move? only = step.MoveOf(match, decision);

    public void Give()
    {
        explain();

        if (step.Say is not null || step.Point is not null)
        {
            point();
        }

        if (step.Not is { } forbidden)
        {
            holdBack(new SelectionStepOne(forbidden.ID, IsReverse: false));
        }

        if (step.Only is { Card: { } card } && only is not null)
        {
            holdBackAllBut(only, card);
        }
    }

    /// <param name="now">Who tells the player now: they may have come back since.</param>
    public void TakeBack(Telling now)
    {
        foreach (var response in responses)
        {
            now.Say(new RunClientAction(new UninstallEventResponse(response)));
        }

        foreach (var arrow in arrows)
        {
            now.Say(new RunClientAction(new HideArrow(arrow)));
        }
    }

    /// <summary>What they see, read and hear before they can do anything.</summary>
    private void explain()
    {
        if (step.Shown is var (shown, about) && shown.Find(match, decision) is { } large)
        {
            run(new ZoomCard(telling.Knowledge.IDOf(large), about.Key, step.LitUp is { } lit ? [lit] : [], speaker));
            telling.HasNews = true;
        }

        foreach (var words in step.Read)
        {
            run(new ShowVantrelPopup(words.Key, step.LitUp, speaker));

            // So the question waits until they have read it.
            telling.HasNews = true;
        }

        if (step.Voice is { } voice)
        {
            run(new Voiceover(voice.Key));
        }
    }

    /// <summary>Points at what they need, on to what they aim it at, and at the button that is left to press then.</summary>
    private void point()
    {
        var at = step.Point?.Find(match, decision);
        var aim = step.Target is not null && only is { Targets: [var target, ..] } && only.Source == at ? target : step.Aim?.Find(match, decision);

        // Who attacks already needs no pointing at.
        var isAttacker = at is { } unit && decision.Options.Any(option => option.Act == Act.Attack && option.Source == unit);
        run(new ShowArrow(
            newArrow(),
            at is { } entity ? [telling.Knowledge.IDOf(entity)] : [],
            step.Point is { IsPlace: true } place ? place.Place : "",
            step.Say?.Key,
            aim is { } aimed ? new(speaker) { ["Aim"] = $"{telling.Knowledge.IDOf(aimed)}" } : speaker)
        {
            Name = isAttacker ? "ShowArrowWhileNotAttacking" : nameof(ShowArrow),
        });

        // Once the fighters are declared, only the button is left.
        if (isAttacker || (at is not null && decision.Question == Question.Block))
        {
            run(isAttacker || step.Only is null ? new ShowArrowOnEndTurnAlways(newArrow()) : new ShowArrowWhileBlockerDeclared(newArrow()));
        }
    }

    private void holdBackAllBut(Move move, Card card)
    {
        holdBack(new SelectionStepOne(card.ID, IsReverse: true));
        holdBack(new ContinueClick(move.Act switch
        {
            Act.Attack => [new NotAttackedWith(card.ID)],
            Act.Block => [new NotBlockedWith(card.ID)],
            _ => [],
        }));

        if (step.Target is { } target)
        {
            holdBack(new SelectionStepTwo(
                card.ID, target.Card is { } aim ? [aim.ID] : [], target.Card is null ? [telling.Knowledge.IDOf(move.Targets[0])] : []));
        }
    }

    /// <summary>Has the client say why the player can't do something, when they try.</summary>
    private void holdBack(object awaited)
    {
        responses.Add(Guid.NewGuid());
        run(new InstallEventResponse(new(responses[^1], awaited, [new FailFeedback(step.Else!.Key), new NopBlock()])));
    }

    private Guid newArrow()
    {
        arrows.Add(Guid.NewGuid());
        return arrows[^1];
    }

    private void run(object action) => telling.Say(new RunClientAction(action));
}
