using vantrel.match.board;
using vantrel.match.dialogs;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vantrel.match.selection.input.states;

/// <summary>A part of a gesture on the board. It names the one that follows; after the last the board waits for the next press.</summary>
internal abstract class InputState : Command
{
    /// <summary>Whether it is the player who takes their time. They can do something else instead then.</summary>
    public virtual bool AwaitsPlayer => false;

    protected PlaymatInput playmatInput { get; } = Finder.FindOrThrow<PlaymatInput>();

    protected Selection selection { get; } = Selection.Get();

    protected ClickAndDrag clickAndDrag { get; } = Finder.FindOrThrow<ClickAndDrag>();

    protected ScreenSpaceSelectionHandler places { get; } = Finder.FindOrThrow<ScreenSpaceSelectionHandler>();

    /// <summary>
    /// Whether the player aims, and what they point at has only just come there. Nobody takes back a target, and they had aimed at what stood there
    /// before.
    /// </summary>
    protected bool hasTargetMoved => selection.CurrentChoice is IEntityListSelection && EventSystem.Current.PointsAtUnseen();

    protected static EntityComponent? entityAt(InputSample sample) => SelectionUtil.GetEntityFromHit(sample.Hit);

    /// <inheritdoc cref="SlidingCards.FindAimed"/>
    protected static EntityComponent? aimedAt(InputSample sample) => Finder.FindOrThrow<SlidingCards>().FindAimed(sample);

    /// <summary>
    /// Whether the player would hit their own with what they aim, and can't have seen the warning yet. These lie on the way from the hand to the enemy, and
    /// whoever takes a card for played goes on to attack with them.
    /// </summary>
    protected bool harmsUnseen(InputSample place) =>
        !playmatInput.InputData.LookAt(place) && selection.CurrentChoice is IEntityListSelection choice
        && aimedAt(place) is { } target && SelectableEntities.FindMeant(target, choice) is { } meant && SelectionUtil.IsUnwanted(meant, choice);

    /// <summary>Whether it is something that players read.</summary>
    protected static bool isCardOrPlayer(EntityComponent? entity) => EntityUtil.IsCard(entity) || EntityUtil.IsPlayer(entity);

    /// <summary>Whether a press is no click any more.</summary>
    protected bool hasMoved(Press press) => Vector2.Distance(press.Current.Position, press.Down.Position) > playmatInput.ClickSlop;

    /// <summary>
    /// Whether a finger has rested on a card or a player until it was lifted. That shows them large, so that the player can read before they choose.
    /// </summary>
    protected bool hasOnlyLooked(Press press) =>
        press is TouchPress { Up: { } up } && up.UnscaledTime - press.Down.UnscaledTime > playmatInput.LongPressTimeout
        && !hasMoved(press)
        && isCardOrPlayer(entityAt(up));

    /// <summary>A hand that rests on something keeps nobody from using something else with another finger.</summary>
    /// <returns>Whether that one goes on now.</returns>
    protected bool givesWay(Press press)
    {
        if (press is not TouchPress || Time.Unscaled - press.Down.UnscaledTime <= playmatInput.LongPressTimeout
            || playmatInput.TakeStarted() is not { } other || entityAt(other.Down) is null)
        {
            return false;
        }

        playmatInput.EnterNewState(new AwaitPress(other));
        return true;
    }

    /// <summary>Whether units can do nothing but attack with it. They do so by a click, as the enemy player is far away.</summary>
    protected static bool mayOnlyAttack(EntityID entity, IEntityListSelection offer) =>
        offer.PeekNode(entity) is IActionSelection actions && actions.ContainsOnlyUnitAttacks()
        && AnimationMatchData.Find().Entities?.Find(entity) is { } unit && !EntityUtil.IsPlayer(unit);

    /// <summary>Goes on with what the player means by something. If that could be several things, they are asked which one.</summary>
    protected void enterFor(EntityComponent entity, IEntityListSelection choice, Func<EntityID, InputState> next)
    {
        using var meant = PooledList<EntityID>.Get();
        SelectableEntities.FindAllMeant(meant, entity, choice);

        if (meant is [var only])
        {
            playmatInput.EnterNewState(next(only));
            return;
        }

        EntityComponent[] options = [.. meant.Select(AnimationMatchData.Find().Entities!.Find).OfType<EntityComponent>()];
        clickAndDrag.Clear();
        Finder.FindOrThrow<RevealDialogInstantiator>().AskWhich(choice.Prompt?.DisplayText ?? "", options, chosen =>
        {
            if (choice.Root.IsOpen && choice.Root.Current == choice)
            {
                playmatInput.EnterNewState(next(chosen.EntityID));
            }
        });
    }
}
