using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.errors;

namespace vantrel.tournaments.entry;

/// <summary>Lets the player read why the server doesn't let them into a tournament. Unless they can choose something else, it leads them back.</summary>
/// <param name="refusal">What the server has said.</param>
/// <param name="hasChosen">Whether they are on a screen on which they have chosen something.</param>
public sealed class TellWhyRefused(ErrorInfo refusal, bool hasChosen) : Command
{
    /// <summary>Refusals that another choice can help against.</summary>
    private static readonly HashSet<string> aboutChoices = ["tournament.error.invalid_deck", "tournament.error.hero"];

    private readonly string reason = refusal.Exception?.Message ?? "";

    public bool CanChooseAgain => hasChosen && aboutChoices.Contains(reason);

    protected override IEnumerator execute()
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(L.LT(reason), "event.joinerror.label"));

        if (hasChosen && !CanChooseAgain)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }
}
