using System.Collections;
using vantrel.context;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.runs.draft;
using vantrel.tournaments.limited;
using vantrel.tournaments.records;
using vrk.core.ids;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.live;

/// <summary>Invites the player on each screen, once, to pick their cards with the others of a live round, until that is over.</summary>
public sealed class DisplaySynchronousDraftReadyPrompt(VantrelTournamentUserDraftState state) : Command
{
    private static readonly VantrelPromptDisplayData onBoard = new(showModalBG: false, syncInputLayerToScope: false) { ComesInMatches = true };

    public TournamentEntryID EntryID { get; } = state.EntryID!;

    /// <summary>The tournament; null if nobody waits for the player there any more.</summary>
    private TournamentID? tournament =>
        TournamentsV2Provider.Find().GetEntry(EntryID) is { Active: true, Decks: not { Length: > 0 }, TournamentID: { } id } && DraftForTournament.IsOpen(EntryID)
        && !VantrelTournamentTimeUtil.HasEnded(id) ? id : null;

    /// <summary>Whether a draft is one that players have with each other.</summary>
    public static bool IsLive(VantrelTournamentUserDraftState state) =>
        TournamentsV2Provider.Find() is var provider && provider.GetEntry(state.EntryID)?.TournamentID is { } id
        && provider.GetTournamentDefinition(id)?.RoundData.Any(static round => round.RoundFormat == TournamentV2RoundFormats.SynchronousDraft) == true;

    protected override IEnumerator execute()
    {
        var (lastScene, mutex) = (VtrScenes.NONE, Finder.FindOrThrow<TransitionMutex>());

        while (tournament is { } id)
        {
            var scene = VtrScenesUtil.GetCurrentVtrScene();

            if (scene == lastScene || mutex.Transitioning)
            {
                yield return null;
                continue;
            }

            lastScene = scene;

            // Whoever waits for a match has time for this.
            if (scene == VtrScenes.MatchQueue && Finder.TryFind(out MatchQueueScene? queue))
            {
                queue.Event_CancelQueue();
            }

            var isThere = scene == VtrScenes.Playmat
                ? Finder.TryFind(out CurrentMatch? match) && id.Equals(match.TournamentID)
                : scene == VtrScenes.Draft && EntryID.Equals(ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.EntryID);
            var scope = scene == VtrScenes.Playmat ? VantrelModalScope.Notifications : VantrelModalScope.Application;

            if (isThere || !PrompterUtil.IsPrompterAvailable(scope))
            {
                continue;
            }

            var prompt = new SynchronousDraftPrompt(EntryID);
            var asking = CommandUtil.Execute(new DisplayVantrelPrompt(scope, prompt, scene == VtrScenes.Playmat ? onBoard : null));

            while (!asking.IsEnded)
            {
                prompt.Resolved |= tournament is null;
                yield return null;
            }
        }
    }
}
