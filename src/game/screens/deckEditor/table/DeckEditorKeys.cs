using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>
/// For players who build by keys: Delete takes a copy out of the pile that they see, wherever they have chosen the card, and Tab leads from the cards to
/// the deck and back to where they were.
/// </summary>
public sealed class DeckEditorKeys : Component
{
    private readonly List<CardControl> cards = [];
    private DeckEditScene scene = null!;
    private DeckEditorMouseHandler handler = null!;

    /// <summary>Where the player was last on the other side.</summary>
    private CardControl? otherSide;

    protected override void OnCreated()
    {
        scene = this.GetComponentOrThrow<DeckEditScene>();
        handler = this.GetComponentOrThrow<DeckEditorMouseHandler>();
    }

    protected override void OnFrame()
    {
        if (!(EventSystem.Current is var events && events.Exists() && events.Selected is var selected && selected.Exists()
            && selected.TryGetComponent<CardControl>(out var card) && card.Stack is { } stack))
        {
            return;
        }

        if (Engine.Current.Input.Keyboard.WentDown(Key.Delete))
        {
            if (isInDeck(card))
            {
                handler.SubtractOne(stack);
            }
            else if (scene.Model.Composition.GetOne<DeckAndSideboardCards>().ArchetypeSource == ArchetypeSourceData.Sources.Market)
            {
                scene.Model.MoveFromMarket(stack.ActiveArchetypeID);
            }
            else
            {
                scene.Model.MoveFromDeck(stack.ActiveArchetypeID);
            }
        }
        else if (Engine.Current.Input.Keyboard.WentDown(Key.Tab) && findOtherSide(isInDeck(card)) is var next && next.Exists())
        {
            otherSide = card;
            events.SelectIfAllowed(next.GetComponentOrThrow<Button>());
            ScrollArea.Reveal(next.Object);
        }
    }

    private static bool isInDeck(CardControl card) =>
        card.Stack?.Composition!.GetOne<ArchetypeSourceData>().Source is ArchetypeSourceData.Sources.Deck or ArchetypeSourceData.Sources.Market;

    private CardControl? findOtherSide(bool isInDeck)
    {
        if (otherSide.Exists() && otherSide.ActiveAndEnabled && DeckEditorKeys.isInDeck(otherSide) != isInDeck)
        {
            return otherSide;
        }

        cards.Clear();
        Object.GetComponentsInChildren(cards);
        return cards.Find(card => card.Stack is not null && DeckEditorKeys.isInDeck(card) != isInDeck);
    }
}
