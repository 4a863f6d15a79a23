using vantrel.input;
using vantrel.match.emotes;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>Has keys and gamepads do with the selected card or unit what a click does. Going back is the same wherever the player is.</summary>
public sealed class PlaymatInputEventHandler : Component, IDetailedCardInputEventHandler<EntityComponent>, ISimpleUnitInputEventHandler
{
    private PlaymatInput input = null!;

    public void HandleSelectOnCard(EntityComponent card, UiEvent? cause)
    {
    }

    public void HandleSubmitOnCard(EntityComponent card, UiEvent? cause) => submit(card, cause);

    public void HandleCancelOnCard(EntityComponent card, UiEvent? cause)
    {
    }

    public void HandleSecondaryInputOnCard(EntityComponent card)
    {
    }

    public void HandleSelectOnUnit(EntityComponent unit, UiEvent? cause)
    {
    }

    public void HandleDeselectOnUnit(EntityComponent unit, UiEvent? cause)
    {
    }

    public void HandleSubmitOnUnit(EntityComponent unit, UiEvent? cause)
    {
        if (Finder.FindAll<DisplayEmoteOptionsOnSelect>().Any(menu => menu.TryOpen(unit)))
        {
            cause?.Use();
        }
        else
        {
            submit(unit, cause);
        }
    }

    public void HandleCancelOnUnit(EntityComponent unit, UiEvent? cause)
    {
    }

    protected override void OnStarted() => input = Finder.FindOrThrow<PlaymatInput>();

    private void submit(EntityComponent entity, UiEvent? cause)
    {
        cause?.Use();
        input.Submit(entity);
    }
}
