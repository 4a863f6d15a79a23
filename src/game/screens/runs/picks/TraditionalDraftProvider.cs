/*
 * Runs a draft in which the player sorts picks into a deck and a sideboard. The base class calls
 * show for a new picking state, which merges the server's deck with the piles on screen; Pick
 * reads those piles from Data and sends them along with the card. The deck field, set by show,
 * gives Pick the deck's ID and name.
 */
using vantrel.cards;
using vantrel.context;
using vantrel.decks.model;
using vantrel.runs.draft;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.draft;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.runs.picks;

/// <summary>Players share packs. Each pick tells the server how the deck lies with it.</summary>
public sealed class TraditionalDraftProvider(SessionProvider session, DraftEvent run) : ForgeProvider(session, run)
{
    /// <summary>As the server has it.</summary>
    private DraftDeck? deck;

    /// <summary>The new card lies among the others already.</summary>
    public override bool Pick(ArchetypeID card)
    {
        Data.Loaded = false;

        // A refused card is never sent, so no answer would set Loaded again; it is restored here.
        if (State?.CurrentSubState is not Picking { SelectionInfo.Choices: var choices } || !choices.Contains(card))
        {
            Log.Error($"Invalid draft selection, archetypeID {card} not in current offer.");
            Data.Loaded = true;
            return false;
        }

        ArchetypeID[] picks = [.. State.Collection?.PreviousPicks.Select(static pick => pick.Item1) ?? [], card];
        var (main, side) = (Data.GetItems(Sources.Deck), Data.GetItems(Sources.Sideboard));
        // Compares copies per card, regardless of order and pile: picks A, A, B against piles with
        // A, B differ in (A, 2) and (A, 1). On a mismatch all picks go to the main pile.
        var isWhole = main.Concat(side).CountBy(static one => one).ToHashSet().SetEquals(picks.CountBy(static one => one));

        if (!isWhole)
        {
            Log.Warning("Previous picks and selected ids are not equal, attempting pile reset.");
        }

        ask(new DraftSelectionWithDeck(DraftId!, [card], new SerializableDeck
        {
            DeckID = deck?.DeckID ?? SerializableDeck.EMPTY_DECKID,
            Name = deck?.Name?.DisplayText ?? "",
            Piles = { [DeckConstants.GENERAL_PILE] = isWhole ? [.. main] : picks, [DeckConstants.SIDEBOARD_PILE] = isWhole ? [.. side] : [] },
        }));
        return true;
    }

    protected override void handleDraftEnded(DraftEnded message)
    {
        base.handleDraftEnded(message);

        if (message.InstanceID?.Equals(DraftId) != false)
        {
            Data.Due = null;
            ContextObjectUtil.CleanupContextObject(GoToDraft.ContextName, warnIfMissing: false);
        }
    }

    /// <summary>A deck has to be built of the cards first.</summary>
    protected override void leave()
    {
        if (run.Mode == GameModes.Draft)
        {
            CommandUtil.Execute(new EditDraftDeck((DraftEventState)run));
        }
        else
        {
            base.leave();
        }
    }

    protected override void show(Picking pick, DraftUserState state)
    {
        var isFirst = deck is null;
        deck = (state as VantrelDraftState)?.Info?.Deck;
        // Must run before Due is overwritten below. Loaded still being true means that these cards
        // came with no pick under way.
        Data.IsAway |= !isFirst && Data is { Loaded: true, Due: not null };
        Data.RemainingPicks = pick.RemainingPicks;
        Data.Pack = pick.SelectionInfo?.PackNum ?? 0;

        if (pick.SelectionInfo is VantrelDraftSelectionInfo info)
        {
            var all = info.PackSize * info.TotalPacks;
            // With 3 packs of 15, 45 picks left give 1 of 45, and 44 left give 2.
            progress.Set(all - pick.RemainingPicks + 1, all);
            (Data.PackName, Data.Due) = (info.PackName, info.Due);
        }

        Data.AddItems(Sources.Collection, pick.SelectionInfo?.Choices ?? []);
        List<ArchetypeID> main = [.. deck?.Piles.GetValueOrDefault(DeckConstants.GENERAL_PILE) ?? []];
        ArchetypeID[] side = deck?.Piles.GetValueOrDefault(DeckConstants.SIDEBOARD_PILE) ?? [];

        // The server hears with the next pick only what the player has moved since the last one.
        if (!isFirst)
        {
            // Each card in the local sideboard takes one copy out of the server's cards. With A, B
            // in main, C in side and only B set aside locally, main becomes A, C and side B. A
            // card the server lacks drops out, as Remove returns false.
            main.AddRange(side);
            side = [.. Data.GetItems(Sources.Sideboard).Where(main.Remove)];
        }

        Data.AddItems(Sources.Deck, main);
        Data.AddItems(Sources.Sideboard, side);
    }
}
