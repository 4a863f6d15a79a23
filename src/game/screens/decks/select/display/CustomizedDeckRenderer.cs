using vantrel.decks.model;
using vrk.core.decks;

namespace vantrel.decks.select.display;

/// <summary>Tells whether players see anything else with a deck than with the others: a portrait, a totem or emotes of its own, say.</summary>
public sealed class CustomizedDeckRenderer : VersionedSubscriber<DeckComponent>
{
    [Authored("onDeckCustomized")]
    private SceneEvent<bool> onDeckCustomized { get; } = new();

    protected override void dirtyUpdate() => onDeckCustomized.Invoke(
        DeckConstants.CosmeticsPileNames.Any(name => name != DeckConstants.DECK_BOX_PILE && Model!.Piles.TryGetValue(name, out var pile) && pile.Count > 0));
}
