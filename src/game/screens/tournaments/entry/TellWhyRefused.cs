using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.tournaments.live;
using vrk.core.errors;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>Lets the player read why the server doesn't let them into a tournament. Unless they can choose something else, it leads them back.</summary>
/// <param name="refusal">What the server has said.</param>
/// <param name="hasChosen">Whether they are on a screen on which they have chosen something.</param>
/// <param name="tournamentID">Of which they read when it is held again, if it has begun without them.</param>
public sealed class TellWhyRefused(ErrorInfo refusal, bool hasChosen, TournamentID? tournamentID = null) : Command
{
    /// <summary>Refusals that another choice can help against.</summary>
    private static readonly HashSet<string> aboutChoices = ["tournament.error.invalid_deck", "tournament.error.hero"];

    private readonly string reason = refusal.Exception?.Message ?? "";

    public bool CanChooseAgain => hasChosen && aboutChoices.Contains(reason);

    protected override IEnumerator execute()
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(describe(), "event.joinerror.label"));

        if (hasChosen && !CanChooseAgain)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }

    private string describe()
    {
        var words = L.LT(reason);
        return reason == "tournament.error.begun" && tournamentID is not null && NextCup.Find(tournamentID) is var (_, start)
            ? $"{words}\n{L.LT("tournaments.live.again", NextLiveMatch.Clock(start - SessionProvider.Find().ServerTimeNow))}"
            : words;
    }
}
