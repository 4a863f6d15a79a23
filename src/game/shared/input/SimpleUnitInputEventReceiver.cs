/*
 * Passes select, deselect, submit and cancel events from the UI on to the screen's
 * ISimpleUnitInputEventHandler, together with the unit that this object shows. Each event looks up
 * handler and unit afresh through find, and is dropped if either is missing.
 */
using System.Diagnostics.CodeAnalysis;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>Tells the screen when the player selects or uses the unit on its object.</summary>
public sealed class SimpleUnitInputEventReceiver : Subscriber<EntityComponent>, ISelectHandler, IDeselectHandler, ISubmitHandler, ICancelHandler
{
    public void HandleSelect(UiEvent data)
    {
        if (find(out var handler, out var unit))
        {
            handler.HandleSelectOnUnit(unit, data);
        }
    }

    public void HandleDeselect(UiEvent data)
    {
        if (find(out var handler, out var unit))
        {
            handler.HandleDeselectOnUnit(unit, data);
        }
    }

    public void HandleSubmit(UiEvent data)
    {
        if (find(out var handler, out var unit))
        {
            handler.HandleSubmitOnUnit(unit, data);
        }
    }

    public void HandleCancel(UiEvent data)
    {
        if (find(out var handler, out var unit))
        {
            handler.HandleCancelOnUnit(unit, data);
        }
    }

    /// <summary>
    /// Both results may be used only after true: with a handler present but no Model it returns
    /// false although handler is set.
    /// </summary>
    private bool find([NotNullWhen(true)] out ISimpleUnitInputEventHandler? handler, [NotNullWhen(true)] out EntityComponent? unit)
    {
        unit = Model;
        return Finder.TryFind(out handler) && unit is not null;
    }
}
