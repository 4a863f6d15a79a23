using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.tournaments.live;
using vrk.core.errors;

namespace vantrel.tournaments.entry;

/// <summary>Lets the player read why the server doesn't let them into a tournament. Unless they can choose something else, it leads them back.</summary>
/// <param name="refusal">The key of what the server has said, or other words.</param>
/// <param name="hasChosen">Whether they are on a screen on which they have chosen something.</param>
/// <param name="again">When the tournament is held again, which they read if it has begun without them; null if nobody knows.</param>
public sealed class TellWhyRefused(ErrorInfo refusal, bool hasChosen, ZarnTime? again = null) : Command
{
    /// <summary>Refusals that another choice can help against.</summary>
    private static readonly HashSet<string> aboutChoices = ["tournament.error.invalid_deck", "tournament.error.hero"];

    private readonly string reason = refusal.Exception?.Message ?? "";

    public bool CanChooseAgain => hasChosen && aboutChoices.Contains(reason);

    protected override IEnumerator execute()
    {
        var words = reason == NextCup.Begun ? NextCup.SayBegun(again) : L.LT(reason);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(words, "event.joinerror.label"));

        if (hasChosen && !CanChooseAgain)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }
}
