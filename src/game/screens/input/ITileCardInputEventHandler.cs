using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>The same as <see cref="IDetailedCardInputEventHandler{T}"/> for the rows of a list of cards.</summary>
public interface ITileCardInputEventHandler
{
    void HandleSubmitOnTile(ArchetypeComponent card, UiEvent? cause);

    void HandleCancelOnTile(ArchetypeComponent card, UiEvent? cause);
}
