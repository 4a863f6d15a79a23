using vantrel.input;
using vantrel.match.emotes;
using vantrel.match.selection.input.states;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>
/// Has keys and gamepads do with the selected card or unit what a click does. Going back from one that is chosen takes back that choice;
/// from all others it is the same wherever the player is.
/// </summary>
public sealed class PlaymatInputEventHandler : Component, IDetailedCardInputEventHandler<EntityComponent>, ISimpleUnitInputEventHandler
{
    private PlaymatInput input = null!;

    public void HandleSelectOnCard(EntityComponent card, UiEvent? cause)
    {
    }

    public void HandleSubmitOnCard(EntityComponent card, UiEvent? cause) => submit(card, cause);

    public void HandleCancelOnCard(EntityComponent card, UiEvent? cause) => takeBack(card, cause);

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
        else if (input.IsIdle && Finder.FindAll<DisplayEmoteOptionsOnSelect>().Any(menu => menu.OpensFor(unit, isLong: true)))
        {
            cause?.Use();
            input.EnterNewState(new WaitForLongKey(unit));
        }
        else
        {
            submit(unit, cause);
        }
    }

    public void HandleCancelOnUnit(EntityComponent unit, UiEvent? cause) => takeBack(unit, cause);

    protected override void OnStarted() => input = Finder.FindOrThrow<PlaymatInput>();

    /// <summary>Takes back this one choice, and none before it. What pays for a card is taken back together with that.</summary>
    private static void takeBack(EntityComponent entity, UiEvent? cause)
    {
        if (Selection.Get().CurrentChoice is IEntityListSelection choice and not ICostedSelection && choice.PreviousSelections.Contains(entity.EntityID))
        {
            cause?.Use();
            CommandUtil.Execute(new TryUnselectEntity(entity.EntityID));
        }
    }

    private void submit(EntityComponent entity, UiEvent? cause)
    {
        cause?.Use();
        input.Submit(entity);
    }
}
