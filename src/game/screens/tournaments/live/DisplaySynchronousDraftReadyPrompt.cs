using vantrel.context;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.runs.draft;
using vantrel.tournaments.limited;
using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.live;

/// <summary>Calls the player to pick their cards with the others of a live round, until that is over. The cup's own page says it by itself.</summary>
public sealed class DisplaySynchronousDraftReadyPrompt(VantrelTournamentUserDraftState state) : CallPlayer
{
    private readonly TournamentEntryID entryID = state.EntryID!;

    protected override bool isOver => tournament is null;

    protected override object cause => entryID;

    /// <summary>The tournament; null if nobody waits for the player there any more.</summary>
    private TournamentID? tournament =>
        TournamentsV2Provider.Find().GetEntry(entryID) is { Active: true, Decks: not { Length: > 0 }, TournamentID: { } id }
            && DraftForTournament.IsOpen(entryID)
            && !VantrelTournamentTimeUtil.HasEnded(id) ? id : null;

    /// <summary>Whether a draft is one that players have with each other.</summary>
    public static bool IsLive(VantrelTournamentUserDraftState state) =>
        TournamentsV2Provider.Find() is var provider && provider.GetEntry(state.EntryID)?.TournamentID is { } id
        && provider.GetTournamentDefinition(id)?.RoundData.Any(static round => round.RoundFormat == TournamentV2RoundFormats.SynchronousDraft) == true;

    protected override CallPrompt makePrompt() => new SynchronousDraftPrompt(tournament!);

    protected override bool isThere(VtrScenes scene) => scene == VtrScenes.Playmat
        ? Finder.TryFind(out CurrentMatch? match) && tournament is { } id && id.Equals(match.TournamentID)
        : scene is VtrScenes.Draft or VtrScenes.Tournaments
            && entryID.Equals(ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.EntryID);
}
