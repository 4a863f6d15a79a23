/*
 * Holds one draft for each tournament entry and presents the one whose entry the tournament
 * context names. handleDraftState fills the dictionary as states arrive, while DraftId and
 * CurrentState look the draft up anew at each read, so they follow the context without a message
 * from the server.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.tournaments;
using vrk.core.decks;
using vrk.core.draft;
using vrk.core.ids;

namespace vantrel.runs.draft;

/// <summary>What the player picks for tournaments. Of several it is the one of the tournament in which they are.</summary>
public sealed class EventEventState() : DraftEvent(GameModes.Event, DraftModes.VantrelTournamentDraft)
{
    private readonly Dictionary<TournamentEntryID, (DraftEntryID Draft, VantrelDraftState State)> drafts = [];

    public override DraftEntryID? DraftId => current?.Draft;

    public override VantrelDraftState? CurrentState => current?.State;

    /// <summary>Losses are counted by the tournament.</summary>
    public override int TotalLives => 0;

    /// <summary>It follows from the tournaments.</summary>
    public override EventStatus State
    {
        // The tournaments are looked at only once their providers are initialized; until then this
        // reads as Initial.
        get => VantrelTournamentUtil.ProvidersAreInitialized && VantrelTournamentUtil.ActiveTournaments.Any(VantrelTournamentUtil.IsParticipating)
            ? EventStatus.InProgress
            : EventStatus.Initial;
        // Drops what is assigned, since the getter works the state out each time.
        set
        {
        }
    }

    /// <summary>
    /// Null outside a tournament context, and also while no draft has arrived for its entry.
    /// </summary>
    private (DraftEntryID Draft, VantrelDraftState State)? current =>
        ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.EntryID is { } entry
            && drafts.TryGetValue(entry, out var draft) ? draft : null;

    public override void Reset()
    {
        base.Reset();
        drafts.Clear();
    }

    protected override void handleDraftState(DraftEntryID id, DraftUserState? newState)
    {
        // States of other modes or without an EntryID are passed over; a later state for the same
        // entry replaces the earlier one.
        if (newState is VantrelTournamentUserDraftState { DraftMode: DraftModes.VantrelTournamentDraft, EntryID: { } entry } state)
        {
            drafts[entry] = (id, state);
        }
    }

    /// <summary>
    /// Does nothing, so an ended draft stays in the dictionary until Reset.
    /// </summary>
    protected override void handleDraftEnded(DraftEnded message)
    {
    }

    protected override SerializableDeck? deckOf(VantrelDraftState state) => null;
}
