using vantrel.cards.zoom;
using vantrel.decks.model;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>Decides what it means when players press or drag a card on a screen full of them. It stands above all <see cref="CardControl"/>s.</summary>
public abstract class CardSelectMouseHandler : Component
{
    /// <summary>The player has pressed a card, or Enter on it.</summary>
    public abstract void Choose(CardControl card, ArchetypeStack stack);

    /// <summary>The player wants to see more of a card.</summary>
    public abstract void LookAt(ArchetypeStack stack);

    /// <returns>Whether the card can be dragged.</returns>
    public abstract bool StartDrag(ArchetypeStack stack);

    /// <summary>The player has let go of the dragged card.</summary>
    /// <param name="zone">Where; null if nowhere in particular.</param>
    public abstract void EndDrag(DeckEditDropZone? zone);

    /// <summary>Keys have a button for what the right one of a mouse does. Whatever is enlarged where it stands needs no more.</summary>
    protected override void OnFrame()
    {
        if (MozPointer.WasAsked
            && EventSystem.Current.UsesKeys()
            && EventSystem.Current.GetSelected<CardControl>() is var card
            && card.Exists()
            && !(card.GetComponent<IMozSource>() is var shown && shown.Exists() && shown.CurrentMozSource?.Type == MOZType.Copy))
        {
            card.LookAt(this);
        }
    }
}
