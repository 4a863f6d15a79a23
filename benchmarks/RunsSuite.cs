/*
 * Weighs the arrival of a draft pack against the turning of a page in the deck builder, and
 * records how an events scene idles. Measure goes through the three in turn, each in a signed-in
 * game of its own that ends before the next begins. openPacks and turnPages hand their step to the
 * same WorstFrame, which is therefore disposed last.
 */
using vantrel.cards;
using vantrel.collection;
using vantrel.deckEditor.table;
using vantrel.navigation;
using vantrel.runs;
using vantrel.runs.draft;
using vantrel.testing;
using vrk.core.archetypes;
using vrk.core.draft;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What players see who pick cards for a run, and between its matches.</summary>
public sealed class RunsSuite : ISuite
{
    private const int packSize = 12;

    private readonly WorstFrame worst = new();

    public void Measure(Figures figures)
    {
        using (var game = new SignedInGame("gauntlet-midway", nameof(VtrScenes.Events)))
        {
            game.RunFrames(WorstFrame.Frames);
            Rest.Measure(figures, "line-idle", game);
        }

        // Both times come from the same machine a moment apart, so its speed mostly cancels out.
        // At 1.5, a pack may take 15 ms where a page takes 10.
        figures.Add("pack", openPacks() / turnPages(), "ratio", atMost: 1.5);
        worst.Dispose();
    }

    private double openPacks()
    {
        using var game = new SignedInGame("draft-midway", nameof(VtrScenes.Draft));
        var session = SessionProvider.Find();
        var run = (DraftEvent)GameModeProvider.Find().GetStateForMode(GameModes.Draft)!;
        game.WaitForThreads(static () => Finder.FindOrThrow<CardIndex>().IsReady);
        // Chunk can leave a shorter last piece, which the filter drops: 30 cards give two packs,
        // and six cards go unused. The modulo below needs at least one full pack.
        ArchetypeID[][] packs = [.. Finder.FindOrThrow<CardIndex>().Cards
            .Select(static card => card.ArchetypeID)
            .Chunk(packSize)
            .Where(static pack => pack.Length == packSize)];
        var round = 0;
        // The counter lives on between calls, so each message offers the next pack, and the first
        // again after the last.
        return worst.After(game, () => session.DispatchOfflineMessage(new DraftStateUpdated
        {
            InstanceID = run.DraftId,
            State = new VantrelUserDraftState
            {
                DraftMode = run.DraftMode,
                ModeInfo = (ModeInfo?)run.CurrentState!.Info,
                Collection = run.CurrentState.Collection,
                CurrentSubState = new Picking
                {
                    RemainingPicks = packSize,
                    SelectionInfo = new VantrelDraftSelectionInfo { Choices = packs[round++ % packs.Length], PackSize = packSize, TotalPacks = 4 },
                },
            },
        }));
    }

    private double turnPages()
    {
        using var game = new SignedInGame("full-collection", nameof(VtrScenes.DeckBuilder));
        game.WaitForThreads(static () => Finder.FindOrThrow<CardIndex>().IsReady);
        game.Settle();
        var cards = game.Find<AvailableCardArea>();
        return worst.After(game, () =>
        {
            var first = cards.StartingIndex;
            cards.IncrementListOnClick();

            // After the last page comes the first one again.
            if (cards.StartingIndex == first)
            {
                cards.StartingIndex = 0;
            }
        });
    }
}
