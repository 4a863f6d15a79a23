using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.match.observing.staff;

/// <summary>The ways on which staff come to a match of others. They read why there is none in the server's own words.</summary>
public abstract class SpectatedGame : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.SpectatedGame;

    /// <summary>Where they were, somebody may have led them to choose something, who is gone.</summary>
    protected override VtrScenes CancelScene => VtrScenes.Landing;

    /// <summary>The code with which the server gives a reason of its own.</summary>
    protected abstract int reasoned { get; }

    /// <summary>The text for a failed request, or null if the player knows why.</summary>
    protected virtual LocalizedString? describe(IFailable request) =>
        Status.Code == reasoned && Status.Exception?.Message is { Length: > 0 } reason ? reason : BaseSelectDeck.DescribeRefusal(Status);

    protected override IEnumerator postMatchRequestWhenFailed(IFailable request)
    {
        if (describe(request) is { } text)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(text));
        }
    }
}
