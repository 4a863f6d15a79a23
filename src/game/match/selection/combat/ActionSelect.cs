using vantrel.match.cards;
using vantrel.match.dialogs;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.combat;

/// <summary>Asks what to do with a unit that can do several things. It goes away with the question.</summary>
public sealed class ActionSelect : Component
{
    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject menu = null!;

    [Authored]
    private SceneObject attackButton = null!;

    [Authored]
    private SceneObject blockButton = null!;

    [Authored]
    private SceneObject killerButton = null!;

    [Authored]
    private SceneObject abilityButton = null!;

    private IActionSelection? ambigousChoice;
    private EntityComponent? source;

    /// <summary>Where the player has just clicked.</summary>
    /// <param name="actions">What can be done.</param>
    /// <param name="entity">With whom.</param>
    public void Open(IActionSelection actions, EntityComponent entity)
    {
        (ambigousChoice, source) = (actions, entity);
        attackButton.SetActive(offers(actions, SelectionConstants.AttackAbility));
        blockButton.SetActive(offers(actions, SelectionConstants.BlockAbility));
        killerButton.SetActive(offers(actions, SelectionConstants.KillerAbility));
        abilityButton.SetActive(actions.ActivatedAbilities(includeAttackLikeAbilities: false).Any());
        menu.Transform.Position = new Vector3(Finder.FindOrThrow<ClickAndDrag>().DragPosition, 0);
        menu.SetActive(true);
        letZoom(false);
    }

    /// <summary>With the others, who may join in.</summary>
    public void SelectAttack()
    {
        if (takeChoice() is not null && source is { } attacker)
        {
            CommandUtil.Execute(PreemptiveAttack.Begin(attacker.EntityID));
        }
    }

    public void SelectBlock() => select(SelectionConstants.BlockAbility);

    public void SelectKiller() => select(SelectionConstants.KillerAbility);

    public void SelectAbility() => select(ambigousChoice?.ActivatedAbilities(includeAttackLikeAbilities: false).FirstOrDefault()?.ActionID);

    public void Cancel()
    {
        if (takeChoice() is not null)
        {
            Finder.FindOrThrow<PlaymatInput>().TakeBack();
        }
    }

    protected override void OnStarted() => menu.SetActive(false);

    protected override void OnFrame()
    {
        if (ambigousChoice is not null && Selection.Get().CurrentChoice != ambigousChoice)
        {
            close();
        }
    }

    private static bool offers(IActionSelection actions, AbilityID ability) => actions.AvailableAbilities.Any(action => action.ActionID == ability);

    private void select(AbilityID? ability)
    {
        if (ability is null || takeChoice() is not { } choice)
        {
            return;
        }

        choice.Select(ability);
        choice.Root.Advance();

        if (choice.Root.IsOpen && !Finder.FindOrThrow<DialogSelectionResponder>().IsForDialog(choice.Root.Current))
        {
            Finder.FindOrThrow<ClickAndDrag>().DraggedCard = source;
        }
    }

    /// <summary>Null if it is about something else by now.</summary>
    private IActionSelection? takeChoice()
    {
        var choice = Selection.Get().CurrentChoice == ambigousChoice ? ambigousChoice : null;
        close();
        return choice;
    }

    private void close()
    {
        ambigousChoice = null;
        menu.SetActive(false);
        letZoom(true);
    }

    /// <summary>The unit is under the pointer, and its large card would lie beneath the menu.</summary>
    private static void letZoom(bool can)
    {
        if (Finder.TryFind(out MatchMOZ? zoom))
        {
            zoom.SetCanMoz(can);
        }
    }
}
