using System.Collections;
using vantrel.runs.draft;
using vrk.core.draft;

namespace vantrel.tournaments.live;

/// <summary>Invites a player who has just signed in to the draft in which the others wait for them.</summary>
public sealed class PresentPendingSynchronousDraftNotificationsToPlayer : Command
{
    protected override IEnumerator execute()
    {
        var (tournaments, drafts) = (TournamentsV2Provider.Find(), Finder.FindOrThrow<DraftProvider>());

        while (!tournaments.Initialized || !drafts.Initialized)
        {
            yield return null;
        }

        // The sign-in doesn't wait until it is over.
        if (drafts.All.Values.Select(static draft => draft.DraftUserState).OfType<VantrelTournamentUserDraftState>()
            .FirstOrDefault(DisplaySynchronousDraftReadyPrompt.IsLive) is { } state)
        {
            CommandUtil.Execute(new DisplaySynchronousDraftReadyPrompt(state));
        }
    }
}
