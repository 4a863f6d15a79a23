/*
 * Shapes what clients are told about runs and drafts, from the state while cards are picked to
 * what a run brings at its end. UserState is the centre: OfTournament builds it from a seat at a
 * table, Of from a run, and both fill the same stage, collection and mode info. Both get their
 * choices through SelectionInfo, whose overload for tables serves tournaments and runs with a
 * table alike. The property names given in attributes are what goes into the JSON, so they have to
 * stay even if a C# member is renamed.
 */
using System.Text.Json.Serialization;
using vantrel.server.cards.definitions;
using vantrel.server.decks;
using vantrel.server.rewards;
using vantrel.server.runs.draft;
using vantrel.server.runs.table;
using vantrel.server.wire;

namespace vantrel.server.runs;

internal sealed record ActiveDrafts([property: JsonPropertyName("States")] Dictionary<Guid, UserState> States);

internal sealed record DraftStateUpdated([property: JsonPropertyName("InstanceID")] Guid InstanceID, [property: JsonPropertyName("State")] UserState State);

/// <summary>There is no such run any more.</summary>
internal sealed record DraftEnded(
    [property: JsonPropertyName("InstanceID")] Guid InstanceID,
    [property: JsonPropertyName("Result")] Named Result,
    [property: JsonPropertyName("ChestRewards")] Reward[] ChestRewards,
    [property: JsonPropertyName("Rewards")] Reward[] Rewards);

/// <summary>What the run has brought.</summary>
internal sealed record VantrelDraftEnded(IReadOnlyList<Reward> Rewards) : Offer;

internal sealed record DraftDeckSaved(
    [property: JsonPropertyName("DeckID")] Guid DeckID,
    [property: JsonPropertyName("Deck")] SerializableDeck Deck,
    [property: JsonPropertyName("Validation")] DeckValidationResult[] Validation);

/// <summary>What clients know by its kind alone.</summary>
internal sealed record Named(string Name);

/// <summary>How a run stands whose deck the player picks.</summary>
/// <param name="Name">Says which kind it is.</param>
internal sealed record UserState(
    string Name,
    [property: JsonPropertyName("DraftMode")] string DraftMode,
    [property: JsonPropertyName("CurrentSubState")] object CurrentSubState,
    [property: JsonPropertyName("Collection")] DraftCollection Collection,
    [property: JsonPropertyName("ModeInfo")] ModeInfo ModeInfo)
{
    /// <summary>The run in a tournament for which the player picks; null for none.</summary>
    [JsonPropertyName("EntryID")]
    public Guid? EntryID { get; private init; }

    /// <summary>A player of a tournament picks. While they wait for others there is nothing to choose from.</summary>
    /// <param name="due">When the player is given a card because the others wait; null if nobody does.</param>
    public static UserState OfTournament(Guid entry, Table table, IReadOnlyList<int> sets, int seat, Dictionary<string, Guid[]> piles, long? due)
    {
        var picks = table.Picks[seat];
        // The stage is Picking even when the offer is empty, so a player who waits still gets a
        // full state. Only picking is shown here, hence the fixed mode info: no losses, one life,
        // round 1, no opponents.
        return new UserState(
            "VantrelTournamentUserDraftState",
            "VantrelTournamentDraft",
            new Picking(
                "Picking",
                SelectionInfo.Of(table, table.OfferTo(seat), picks.Length, sets, "Draft") with { Due = due },
                Draft.Mode.Picks - picks.Length),
            new DraftCollection([.. picks.Select(static card => new object[] { card, false })]),
            new ModeInfo(0, 1, 1, new DraftDeck("draft.defaultDeckName", entry, piles, IsValid: true), []))
        {
            // Of never sets this, so a null tells a run's own draft from one for a tournament.
            EntryID = entry,
        };
    }

    public static UserState Of(PickMode mode, Run run)
    {
        // Taken from the run as it stands; both stages without an offer carry it.
        var record = new DraftRecord(run.Wins, run.LostTo.Count, Resigned: false);
        // The order matters: an open offer comes first, so whether the run is over is asked only
        // when there is nothing left to pick. Declared as object, the stage is serialized with the
        // properties of its actual type; a common base type would drop them. The rewards of a
        // finished run are left empty here.
        object stage = run.Offer.Count > 0 ? new Picking("Picking", SelectionInfo.Of(mode, run), mode.Picks - run.Picks.Count)
            : run.IsOver ? new ClaimingRewards("ClaimingRewards", new Named(run.IsWon ? "WonDraft" : "LostDraft"), record, [])
            : new PlayingRun("Playing", record);
        // With 3 lives, 4 wins and 1 loss this gives Losses 1, LivesRemaining 2 and CurrentRound
        // 5: a loss costs a life but doesn't move the round on. Opponents stay empty while cards
        // are picked. Afterwards they follow the standings, with places from 0 turned into rounds
        // from 1, and only the status "Lost" gives an opponent a loss.
        return new UserState(
            mode.StateName,
            mode.DraftMode,
            stage,
            new DraftCollection([.. run.Picks.Select(static card => new object[] { card, false })]),
            new ModeInfo(
                run.LostTo.Count,
                run.Lives - run.LostTo.Count,
                run.Wins + 1,
                new DraftDeck(run.DeckName, run.ID, run.Piles, IsValid: true),
                run.Offer.Count > 0 ? [] : [.. run.Standings()
                    .Select(static one => new DraftOpponent(one.Rival.Name, one.Rival.Picture, one.Place + 1, one.Status, 0, one.Status == "Lost" ? 1 : 0))]));
    }
}

/// <summary>
/// RemainingPicks includes the pick on offer: it is the mode's full number before the first card is
/// taken, and 1 at the last.
/// </summary>
internal sealed record Picking(
    string Name, [property: JsonPropertyName("SelectionInfo")] SelectionInfo SelectionInfo, [property: JsonPropertyName("RemainingPicks")] int RemainingPicks);

internal sealed record PlayingRun(string Name, [property: JsonPropertyName("Record")] DraftRecord Record);

internal sealed record ClaimingRewards(
    string Name,
    [property: JsonPropertyName("Result")] Named Result,
    [property: JsonPropertyName("Record")] DraftRecord Record,
    [property: JsonPropertyName("Rewards")] Reward[] Rewards);

internal sealed record DraftRecord(
    [property: JsonPropertyName("Wins")] int Wins, [property: JsonPropertyName("Losses")] int Losses, [property: JsonPropertyName("Resigned")] bool Resigned);

/// <param name="PackName">None where cards come from no pack.</param>
internal sealed record SelectionInfo(
    string Name,
    [property: JsonPropertyName("Choices")] IReadOnlyList<Guid> Choices,
    [property: JsonPropertyName("MinToSelect")] int MinToSelect,
    [property: JsonPropertyName("MaxToSelect")] int MaxToSelect,
    [property: JsonPropertyName("PackNum")] int PackNum,
    [property: JsonPropertyName("PickNum")] int PickNum,
    [property: JsonPropertyName("DraftType")] string DraftType)
{
    /// <summary>
    /// PackSize, TotalPacks and PackName are set together, and only by the overload that takes a
    /// table. Without a table all three stay null.
    /// </summary>
    [JsonPropertyName("PackSize")]
    public int? PackSize { get; private init; }

    [JsonPropertyName("TotalPacks")]
    public int? TotalPacks { get; private init; }

    [JsonPropertyName("PackName")]
    public LocalizableText? PackName { get; private init; }

    /// <summary>In milliseconds since 1970; null if there is time.</summary>
    [JsonPropertyName("Due")]
    public long? Due { get; init; }

    /// <summary>
    /// Without a table there are no packs to go through, so PackNum stays 1 while PickNum goes on
    /// counting. Either way exactly one card is to be chosen, as the least and the most are both 1.
    /// </summary>
    public static SelectionInfo Of(PickMode mode, Run run) => run.Table is { } table
        ? Of(table, run.Offer, run.Picks.Count, run.Sets, mode.Name)
        : new SelectionInfo("DefaultDraftSelectionInfo", run.Offer, 1, 1, 1, run.Picks.Count + 1, mode.Name);

    /// <summary>
    /// Rounds count from 1 and sets from 0, so round 2 is named after sets[1]; the list needs an
    /// entry for the current round, or the indexer throws. PickNum comes from the number of picks
    /// passed in: after 12 it is 13, whatever the round.
    /// </summary>
    public static SelectionInfo Of(Table table, IReadOnlyList<Guid> offer, int picks, IReadOnlyList<int> sets, string type) =>
        new("VantrelDraftSelectionInfo", offer, 1, 1, table.Round, picks + 1, type)
        {
            PackSize = Table.PackSize, TotalPacks = table.Rounds, PackName = TextKeys.NameOfSet(sets[table.Round - 1]),
        };
}

/// <param name="PreviousPicks">In their order, each with a mark that nobody needs.</param>
internal sealed record DraftCollection([property: JsonPropertyName("PreviousPicks")] object[][] PreviousPicks);

internal sealed record ModeInfo(
    [property: JsonPropertyName("Losses")] int Losses,
    [property: JsonPropertyName("LivesRemaining")] int LivesRemaining,
    [property: JsonPropertyName("CurrentRound")] int CurrentRound,
    [property: JsonPropertyName("Deck")] DraftDeck Deck,
    [property: JsonPropertyName("Opponents")] DraftOpponent[] Opponents);

/// <summary>
/// DeckID is the ID of the run or of the tournament entry. Piles is handed on without copying, so
/// changes made to that dictionary before the message is serialized show in it.
/// </summary>
internal sealed record DraftDeck(
    [property: JsonPropertyName("Name")] LocalizableText Name,
    [property: JsonPropertyName("DeckID")] Guid DeckID,
    [property: JsonPropertyName("Piles")] IReadOnlyDictionary<string, Guid[]> Piles,
    [property: JsonPropertyName("IsValid")] bool IsValid);

/// <param name="Round">From 1.</param>
internal sealed record DraftOpponent(
    [property: JsonPropertyName("Name")] LocalizableText Name,
    [property: JsonPropertyName("Image")] string Image,
    [property: JsonPropertyName("Round")] int Round,
    [property: JsonPropertyName("Status")] string Status,
    [property: JsonPropertyName("Wins")] int Wins,
    [property: JsonPropertyName("Losses")] int Losses);
