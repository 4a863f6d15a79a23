using System.Collections;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.navigation;
using vantrel.tournaments.data;
using vantrel.tournaments.league;
using vantrel.tournaments.live;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.limited;

/// <summary>Has the player build the deck of a run of the cards that they got for it. Once it is saved they come to the tournament.</summary>
public sealed class EditLimitedTournamentDeck(TournamentID tournamentID) : Command
{
    /// <summary>How long the player waits to know until when they can build, in seconds.</summary>
    private const float patience = 3;

    /// <summary>The deck with all cards that it doesn't use in a pile of their own. Its own piles stay as they are.</summary>
    /// <param name="deck">Null for a new one.</param>
    /// <param name="pool">All cards of the run, one entry for each copy.</param>
    public static SerializableDeck Prepare(SerializableDeck? deck, IReadOnlyList<ArchetypeID> pool)
    {
        var piles = deck?.Piles.Where(static pile => pile.Key != DeckConstants.SIDEBOARD_PILE).ToDictionary() ?? new() { [DeckConstants.GENERAL_PILE] = [] };
        var left = pool.ToList();

        foreach (var pile in (ReadOnlySpan<string>)[DeckConstants.GENERAL_PILE, DeckConstants.DECK_BOX_PILE, DeckConstants.MARKET_PILE])
        {
            foreach (var card in piles.GetValueOrDefault(pile) ?? [])
            {
                left.Remove(card);
            }
        }

        piles[DeckConstants.LIMITED_COLLECTION_PILE] = [.. left];
        return new SerializableDeck
        {
            DeckID = deck?.DeckID ?? SerializableDeck.EMPTY_DECKID,
            Name = deck?.Name ?? "",
            DeckLocked = deck?.DeckLocked,
            Attributes = deck?.Attributes ?? new(),
            Piles = piles,
        };
    }

    protected override IEnumerator execute()
    {
        if (VantrelTournamentUtil.FindCurrentEntry(tournamentID, requireActive: true) is not { PlayerID: { } run } entry)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
            yield break;
        }

        yield return new ClaimV2LeagueIntervals(run);
        var due = null as DeckDueData;
        var rounds = TournamentsV2Provider.Find().GetTournamentDefinition(tournamentID)?.RoundData;

        if (rounds?.FirstOrDefault(static round => round.IsSynchronous) is { RoundID: { } live })
        {
            var view = new WriteToSessionAndAwaitResponse<TournamentV2SynchronousView>(
                SessionProvider.Find(), new GetTournamentV2SynchronousView(tournamentID, live, shardID: null),
                answer => tournamentID.Equals(answer.TournamentID));
            yield return view.InterruptAfter(patience);
            due = new DeckDueData(view.Response?.NextPart, new TournamentSynchronousGameNotificationLookup(tournamentID, run));
        }

        var deck = VantrelTournamentUtil.GetCurrentProgressData(tournamentID).Deck;
        var cards = new TournamentLimitedCollectionData(entry);
        var format = VantrelTournamentUtil.GetCurrentLimitedFormatData(tournamentID);
        var config = new DeckBuilderConfig(
            DeckBuilderConfig.Mode.Event,
            Decks.Find().Create(Prepare(deck, cards.LimitedCollection)),
            new EditDeckFromTournament(
                run,
                VantrelTournamentUtil.GetCurrentDeckFormat(tournamentID) ?? DeckConstants.Draft.DeckFormatID,
                format.LimitedType == LimitedTournamentTypes.Draft,
                built => new TournamentDeckSaveToServer(run, built),
                due is null ? [format] : [format, due]));

        // Whoever leaves before it can be played is asked once more.
        yield return new EditDeck(
            config, static () => new SceneTransition(VtrScenes.Tournaments),
            hasUnsavedChanges: !VantrelTournamentUtil.IsTournamentDeckValid(deck, tournamentID));
    }
}
