/*
 * Passes submit and cancel for the row's card to the ITileCardInputEventHandler that the Finder
 * turns up at that moment; without a card or a handler the input is dropped silently.
 */
using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>Tells the screen when the player uses the card of a row.</summary>
public sealed class TileCardInputEventReceiver : Subscriber<ArchetypeComponent>, ISubmitHandler, ICancelHandler
{
    public void HandleSubmit(UiEvent data)
    {
        if (Model is { } card && Finder.TryFind(out ITileCardInputEventHandler? handler))
        {
            handler.HandleSubmitOnTile(card, data);
        }
    }

    public void HandleCancel(UiEvent data)
    {
        if (Model is { } card && Finder.TryFind(out ITileCardInputEventHandler? handler))
        {
            handler.HandleCancelOnTile(card, data);
        }
    }
}
