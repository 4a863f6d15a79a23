using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>The same as <see cref="IDetailedCardInputEventHandler{T}"/> for units and players on the board.</summary>
public interface ISimpleUnitInputEventHandler
{
    void HandleSelectOnUnit(EntityComponent unit, UiEvent? cause);

    void HandleDeselectOnUnit(EntityComponent unit, UiEvent? cause);

    void HandleSubmitOnUnit(EntityComponent unit, UiEvent? cause);

    void HandleCancelOnUnit(EntityComponent unit, UiEvent? cause);
}
