using vantrel.cards.archetypes;
using vantrel.match.cards;
using vantrel.match.dialogs;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.engine.drawing;

namespace vantrel.match.selection.combat;

/// <summary>
/// Asks what to do with a unit that can do several things. It goes away with the question, and when the player presses anything else.
/// </summary>
public sealed class ActionSelect : Component
{
    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject menu = null!;

    [Authored]
    private ActionSelectItem attackButton = null!;

    [Authored]
    private ActionSelectItem blockButton = null!;

    [Authored]
    private ActionSelectItem killerButton = null!;

    [Authored]
    private ActionSelectItem abilityButton = null!;

    /// <summary>Says what the ability does.</summary>
    [Authored]
    private Text abilityLabel = null!;

    private InputManager input = null!;
    private IActionSelection? ambigousChoice;
    private EntityComponent? source;
    private double opened;

    /// <summary>Where the player has just clicked.</summary>
    /// <param name="actions">What can be done.</param>
    /// <param name="entity">With whom.</param>
    public void Open(IActionSelection actions, EntityComponent entity)
    {
        (ambigousChoice, source) = (actions, entity);
        attackButton.Show(findAttack(actions));
        blockButton.Show(find(actions, SelectionConstants.BlockAbility));
        killerButton.Show(find(actions, SelectionConstants.KillerAbility));
        SelectableAction[] abilities = [.. actions.ActivatedAbilities()];
        abilityButton.Show(abilities.FirstOrDefault(static one => one.TargetPreference != TargetPreference.Negative) ?? abilities.FirstOrDefault());
        abilityLabel.Value = abilities is [var only] ? describe(only) : L.LT("choosing.ability");
        menu.Transform.Position = new Vector3(Finder.FindOrThrow<ClickAndDrag>().DragPosition, 0);
        menu.SetActive(true);
        opened = Time.Unscaled;
        letZoom(false);
    }

    /// <summary>Units do so with the others, who may join in. The player aims with a weapon.</summary>
    public void SelectAttack()
    {
        if (ambigousChoice is { } choice && findAttack(choice)?.ActionID is { } attack && attack != SelectionConstants.AttackAbility)
        {
            select(attack);
        }
        else if (takeChoice() is not null && source is { } attacker)
        {
            CommandUtil.Execute(new PreemptiveAttack(attacker.EntityID));
        }
    }

    public void SelectBlock() => select(SelectionConstants.BlockAbility);

    public void SelectKiller() => select(SelectionConstants.KillerAbility);

    /// <summary>If there are several, the player is asked for which one, each shown as the card that it comes from.</summary>
    public void SelectAbility()
    {
        if (ambigousChoice is not { } choice || source is not { } owner)
        {
            return;
        }

        SelectableAction[] abilities = [.. choice.ActivatedAbilities()];

        if (abilities is [var only])
        {
            select(only.ActionID);
            return;
        }

        var match = AnimationMatchData.Find().Entities!;
        var sources = match.Player1.Player?.GetAttribute(VantrelAttributes.RelicAbilitySources).Value;
        close();
        Finder.FindOrThrow<RevealDialogInstantiator>().AskWhich(
            L.LT("choosing.ability"),
            [.. abilities.Select(ability => new ChoiceOption.Option(
                (match.Find(sources?.GetValueOrDefault(ability.ActionID!)) ?? owner).Composition!.ShallowClone(), Note: describe(ability)))],
            index =>
            {
                if (Selection.Get().CurrentChoice == choice)
                {
                    (ambigousChoice, source) = (choice, owner);
                    select(abilities[index].ActionID);
                }
            });
    }

    public void Cancel()
    {
        if (takeChoice() is not null)
        {
            PlaymatSelections.CancelToStart();
        }
    }

    protected override void OnStarted()
    {
        menu.SetActive(false);
        input = InputManager.Find();
        input.AddListener<PressEndedEvent>(handleEnd);
    }

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressEndedEvent>(handleEnd);
        }
    }

    protected override void OnFrame()
    {
        if (ambigousChoice is not null && Selection.Get().CurrentChoice != ambigousChoice)
        {
            close();
        }
    }

    private static string describe(SelectableAction ability) =>
        ability.Description is { Length: > 0 } words ? L.LT(words).Replace("$$$", "", StringComparison.Ordinal) : L.LT("choosing.ability");

    private static SelectableAction? findAttack(IActionSelection actions) =>
        actions.AvailableAbilities.FirstOrDefault(static action => SelectionConstants.Attacks.Contains(action.ActionID!));

    private static SelectableAction? find(IActionSelection actions, AbilityID ability) =>
        actions.AvailableAbilities.FirstOrDefault(action => action.ActionID == ability);

    /// <summary>Whoever has dragged the unit lets go of it while it is open already.</summary>
    private void handleEnd(PressEndedEvent raised)
    {
        if (menu.ActiveSelf && raised.Press.Down.UnscaledTime > opened && !raised.Press.Down.Contains(menu.Transform))
        {
            Cancel();
        }
    }

    private void select(AbilityID? ability)
    {
        if (ability is null || takeChoice() is not { } choice)
        {
            return;
        }

        choice.Select(ability);
        choice.Root.Advance();

        if (choice.Root.IsOpen && !PromptUtil.IsForDialog(choice.Root.Current))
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
