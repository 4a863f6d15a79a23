using vantrel.cards;
using vantrel.decks.model;
using vrk.core.decks;

namespace vantrel.runs.draft;

/// <summary>The player's forge.</summary>
public sealed class ForgeEventState() : DraftEvent(GameModes.Forge, DraftModes.VantrelPvEForge, DraftModes.VantrelPvPForge)
{
    private static readonly int[] miniBosses = [7];

    public override IReadOnlyList<int> MiniBossRounds => miniBosses;

    /// <summary>All that they have picked, and the power that came with it.</summary>
    protected override SerializableDeck? deckOf(VantrelDraftState state) => state.Info?.Deck?.ToSerializableDeck() ?? new SerializableDeck
    {
        Name = L.LT("draft.forge.defaultDeckName"),
        Piles = { [DeckConstants.GENERAL_PILE] = [.. state.Collection?.PreviousPicks.Select(static pick => pick.Item1) ?? []] },
    };
}
