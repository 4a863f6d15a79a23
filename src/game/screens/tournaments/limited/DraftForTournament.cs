using System.Collections;
using vantrel.cards;
using vantrel.navigation;
using vantrel.runs.draft;
using vantrel.runs.picks;
using vrk.core.draft;
using vrk.core.ids;

namespace vantrel.tournaments.limited;

/// <summary>Has the player pick the cards of a run, if they haven't, until the server has made a deck of them.</summary>
public sealed class DraftForTournament(TournamentEntryID run) : Command
{
    /// <summary>Whether they have left it before its end.</summary>
    public bool Interrupted { get; private set; }

    /// <summary>Whether cards are picked for the run right now.</summary>
    public static bool IsOpen(TournamentEntryID run) => find(run) is not null;

    protected override IEnumerator execute()
    {
        if (find(run) is not { } draft)
        {
            yield break;
        }

        SessionProvider.Find().Write(new DraftOpened(draft.DraftEntryID));
        yield return new GoToDraft(GameModes.Event);

        // The last pick ends the draft, and its deck comes with that.
        while (IsOpen(run) && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft)
        {
            yield return null;
        }

        Interrupted = VantrelTournamentUtil.TournamentIDForEntry(run) is not { } id || VantrelTournamentUtil.FindCurrentEntry(id)?.Decks is not { Length: > 0 };

        // The run has ended elsewhere.
        if (Interrupted && VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }

    private static DraftVersionModel? find(TournamentEntryID run) => Finder.FindOrThrow<DraftProvider>().All.Values
        .FirstOrDefault(draft => draft.DraftUserState is VantrelTournamentUserDraftState state && run.Equals(state.EntryID));
}
