using System.Collections;
using vantrel.cards.data;
using vantrel.input;
using vantrel.match.dialogs;
using vantrel.match.emotes;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vantrel.prompts;
using vrk.core.commands;
using vrk.core.events;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.pooling;
using vrk.core.services;
using vrk.core.video;

namespace vantrel.match.selection.input;

/// <summary>
/// Turns presses on the board into answers: a click takes something up or chooses it, a press that moves drags it, another button takes
/// back. A gesture belongs to the question in which it began; if that is over or another one before it ends, nothing comes of it.
/// </summary>
public sealed class PlaymatInput : Component, IGoBackHandler
{
    /// <summary>How long a finger must rest on another card of the hand to take that one, in seconds.</summary>
    private const float rest = 0.15f;

    /// <summary>How far a press may move and still be a click.</summary>
    [Authored]
    private float slopInches = 0.3f;

    /// <summary>How long a click may take, in seconds.</summary>
    [Authored]
    private float longPressTimeout = 0.3f;

    /// <summary>How much of the screen's height the hand takes.</summary>
    [Authored]
    private float moatHeight = 0.21f;

    private InputManager input = null!;
    private Selection selection = null!;
    private ClickAndDrag drag = null!;
    private StepTask? gestures;
    private Press? started;
    private bool inputAllowed = true;
    private bool isPressed;

    /// <summary>How the player begins to do something.</summary>
    private enum Gesture
    {
        Click,
        Drag,
        Key,
    }

    /// <summary>Whether the player does nothing with the board at the moment.</summary>
    public bool IsIdle => !isPressed && drag.DraggedCard is null;

    private bool isAboveMoat => drag.DragPosition.Y > moatHeight * ScreenResolution.Current.Height;

    /// <summary>Whether the player can do anything on the board.</summary>
    public void SetInputAllowed(bool allowed)
    {
        inputAllowed = allowed;

        if (!allowed && drag.DraggedCard is not null)
        {
            TakeBack();
        }
    }

    /// <summary>Puts back what the player holds, and forgets what they have begun to choose. The question stays open.</summary>
    public void TakeBack()
    {
        if (selection.CurrentOffer is { } offer)
        {
            SelectionUtil.CancelToStart(offer);
        }

        drag.Clear();
    }

    /// <summary>Whether the player can begin to do something with it.</summary>
    public bool CanUse(EntityComponent entity) =>
        inputAllowed && selection.CurrentOffer is IEntityListSelection offer && selection.CurrentChoice == offer && FindMeant(entity, offer) is not null;

    /// <summary>The player uses something without pointing at it. Nobody lets go of a card then: one without targets is played at once.</summary>
    public void Submit(EntityComponent entity)
    {
        if (!inputAllowed || selection.CurrentOffer is not { } offer)
        {
            return;
        }

        click(entity, offer, Gesture.Key);

        if (drag.DraggedCard is not null && offer.IsOpen && offer.Current is not IEntityListSelection && offer.Current.MayAdvance)
        {
            offer.Advance();
            drag.Clear();
        }
    }

    public bool TryGoBack()
    {
        if ((Finder.TryFind(out CardList? list) && list.TryClose())
            || Finder.FindAll<DisplayEmoteOptionsOnSelect>().Any(static menu => menu.TryClose()))
        {
            return true;
        }

        var hasBegun = selection.CurrentOffer is { } offer && offer.Current != offer
            && (offer.Current != offer.Start || offer.Current is IEntityListSelection { PreviousSelections.Count: > 0 });

        if (hasBegun)
        {
            TakeBack();
        }

        return hasBegun;
    }

    /// <summary>What the player can choose or take back by touching something: itself, or what belongs to it. The most obvious one of several.</summary>
    internal static EntityID? FindMeant(EntityComponent entity, IEntityListSelection choice)
    {
        using var meant = PooledList<EntityID>.Get();
        findAllMeant(entity, choice, meant);
        return meant.Count > 0 ? meant[0] : null;
    }

    protected override void OnStarted()
    {
        (input, selection, drag) = (InputManager.Find(), Selection.Get(), Finder.FindOrThrow<ClickAndDrag>());
        input.AddListener<PressStartedEvent>(take);
    }

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressStartedEvent>(take);
        }
    }

    protected override void OnFrame()
    {
        if (gestures is not { IsEnded: false })
        {
            if (gestures is not null)
            {
                Log.Warning("A gesture on the board has failed. What it began is taken back.");
                TakeBack();
            }

            gestures = StartTask(followGestures());
        }
    }

    private static void findAllMeant(EntityComponent entity, IEntityListSelection choice, List<EntityID> meant)
    {
        var known = MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID);
        SelectableEntities.GetSelectableEntities(meant, known, choice);
        SelectableEntities.GetUnselectableEntities(meant, known, choice);
    }

    private static EntityComponent? entityAt(InputSample sample) => SelectionUtil.GetEntityFromHit(sample.Hit);

    /// <summary>Presses that begin and end within a frame are in no list.</summary>
    private void take(PressStartedEvent raised) => started = raised.Press;

    private Press? takeStarted()
    {
        var press = started;
        started = null;
        return press;
    }

    private IEnumerator followGestures()
    {
        isPressed = false;

        while (true)
        {
            if (takeStarted() is { } press && inputAllowed)
            {
                isPressed = true;
                yield return follow(press);
                isPressed = false;
            }

            if (started is null)
            {
                // Whatever follows the mouse belongs to its question too.
                if (drag.DraggedCard is not null)
                {
                    followHeld();
                }

                yield return null;
            }
        }
    }

    private void followHeld()
    {
        drag.AboveMoat = isAboveMoat;

        // At the start of a question nothing is held.
        if (selection.CurrentChoice == selection.CurrentOffer)
        {
            drag.Clear();
        }
    }

    private IEnumerator follow(Press press)
    {
        var offer = selection.CurrentOffer;

        if (!ClickUtil.IsPrimaryPress(press))
        {
            TakeBack();
        }
        else if (drag.DraggedCard is { } held)
        {
            yield return hold(press, held, offer);
        }
        else if (offer is not null && entityAt(press.Down) is { } entity && EntityUtil.AreaOf(entity.Parent) != EntityUtil.DISCARD)
        {
            yield return begin(press, entity, offer);
        }
    }

    /// <summary>Finds out whether it is a click, a drag, or neither.</summary>
    private IEnumerator begin(Press press, EntityComponent entity, ISelectionRoot offer)
    {
        var isInHand = EntityUtil.AreaOf(entity.Parent) == EntityUtil.HAND;
        var (beside, since) = (entity, Time.Now);

        while (press.Up is null && !hasLeft(press, isInHand))
        {
            // Fingers look along the hand before they take a card.
            if (isInHand && entityAt(press.Current) is { } other && other.Parent == entity.Parent)
            {
                if (other != beside)
                {
                    (beside, since) = (other, Time.Now);
                }
                else if (other != entity && Time.Now - since > rest)
                {
                    entity = other;
                }
            }

            yield return null;
        }

        if (press.Abandoned || selection.CurrentOffer != offer)
        {
            yield break;
        }

        if (press.Up is not { } up)
        {
            if (pickUp(entity, offer))
            {
                yield return hold(press, drag.DraggedCard!, offer);
            }
        }
        else if (hasLeft(press, isInHand))
        {
            // So quick that it was never seen on its way.
            if (pickUp(entity, offer))
            {
                drag.DragPress = press;
                drop(press, offer);
            }
        }
        else if (up.UnscaledTime - press.Down.UnscaledTime <= longPressTimeout)
        {
            click(entity, offer, Gesture.Click);
        }
    }

    /// <summary>Whether a press is a drag. Cards leave the hand upwards.</summary>
    private bool hasLeft(Press press, bool isInHand)
    {
        var way = press.Current.Position - press.Down.Position;
        return (isInHand ? Math.Abs(way.Y) : way.Length()) > slopInches * ScreenResolution.DPI;
    }

    private void click(EntityComponent entity, ISelectionRoot offer, Gesture gesture) => forMeant(entity, offer, (meant, choice) =>
    {
        if (choice == offer && !isChosen(meant, choice))
        {
            pickUp(meant, offer, gesture);
        }
        else
        {
            choose(meant, choice, offer);
        }
    });

    /// <summary>Goes on with what the player means. If that could be several things, they are asked which one.</summary>
    private void forMeant(EntityComponent entity, ISelectionRoot offer, Action<EntityID, IEntityListSelection> goOn)
    {
        using var meant = PooledList<EntityID>.Get();

        // Some cards stand for an ability of another one.
        if (offer.Current is IActionSelection actions && entity.TryGetOne<SelectionRedirect>()?.Ability is { } ability
            && actions.AvailableAbilities.Any(action => action.ActionID == ability))
        {
            actions.Select(ability);
            offer.Advance();
            return;
        }

        if (offer.Current is not IEntityListSelection choice)
        {
            explain(entity, offer);
            return;
        }

        findAllMeant(entity, choice, meant);

        switch (meant.Count)
        {
            case 0:
                explain(entity, offer);
                break;
            case 1:
                goOn(meant[0], choice);
                break;
            default:
                var match = AnimationMatchData.Find().Entities!;
                drag.Clear();
                Finder.FindOrThrow<CardList>().Ask(choice.Prompt?.DisplayText ?? "", [.. meant.Select(match.Find).OfType<EntityComponent>()], chosen =>
                {
                    if (offer.IsOpen && offer.Current == choice)
                    {
                        goOn(chosen.EntityID, choice);
                    }
                });
                break;
        }
    }

    private bool pickUp(EntityComponent entity, ISelectionRoot offer)
    {
        if (offer is IEntityListSelection choice && offer.Current == offer && FindMeant(entity, choice) is { } meant)
        {
            return pickUp(meant, offer, Gesture.Drag);
        }

        explain(entity, offer);
        return false;
    }

    /// <summary>Chooses with whom or what the player does something, and how, if there is only one way.</summary>
    /// <returns>Whether the player holds it now, or aims with it.</returns>
    private bool pickUp(EntityID meant, ISelectionRoot offer, Gesture gesture)
    {
        if (AnimationMatchData.Find().Entities?.Find(meant) is not { } entity)
        {
            return false;
        }

        if (((IEntityListSelection)offer).PeekNode(meant) is IActionSelection attack && !EntityUtil.IsPlayer(entity) && attack.ContainsOnlyUnitAttacks())
        {
            // Units attack by a click: the enemy player is far away.
            if (gesture == Gesture.Click)
            {
                PreemptiveAttack.Begin(meant);
            }

            if (gesture != Gesture.Key)
            {
                return false;
            }
        }

        if (TrySelectEntity.Select(selection, meant) != TrySelectEntity.ErrorCode.None)
        {
            return false;
        }

        offer.Advance();
        return takeOnlyWay(entity, offer);
    }

    private bool takeOnlyWay(EntityComponent entity, ISelectionRoot offer)
    {
        if (offer.Current is IActionSelection actions)
        {
            if (SelectionUtil.RequiresAbilitySelection(actions.AvailableAbilities))
            {
                if (Finder.TryFind(out ActionSelect? menu))
                {
                    menu.Open(actions, entity);
                }

                return false;
            }

            actions.Select(actions.AvailableAbilities[0].ActionID!);
            var isPlayed = EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.DECK;

            // A card without targets is played where it is let go.
            if (!isPlayed || actions.NodeToAdvanceTo is not null)
            {
                offer.Advance();
            }
        }

        PreemptiveAttack.ChooseOnlyTarget(offer);

        if (!offer.IsOpen || offer.Current == offer || PromptUtil.IsReveal(offer.Current))
        {
            return false;
        }

        drag.DraggedCard = entity;
        return true;
    }

    /// <summary>Until it is let go, or taken back in another way.</summary>
    private IEnumerator hold(Press press, EntityComponent entity, ISelectionRoot? offer)
    {
        (drag.DraggedCard, drag.DragPress) = (entity, press);

        // What a key or a button has answered meanwhile, the pointer doesn't answer too.
        var step = selection.CurrentChoice;

        while (press.Up is null && isHeld(entity, step))
        {
            if (takeStarted() is { } other && !ClickUtil.IsPrimaryPress(other))
            {
                TakeBack();
                yield break;
            }

            drag.AboveMoat = isAboveMoat;
            yield return null;
        }

        if (offer is null || !isHeld(entity, step))
        {
            drag.Clear();
        }
        else if (press.Abandoned)
        {
            TakeBack();
        }
        else
        {
            drop(press, offer);
        }
    }

    private bool isHeld(EntityComponent entity, ISelectionNode? step) => drag.DraggedCard == entity && selection.CurrentChoice == step;

    private void drop(Press press, ISelectionRoot offer)
    {
        drag.AboveMoat = isAboveMoat;
        var choice = offer.Current as IEntityListSelection;

        if (Finder.TryFind(out ScreenSpaceSelectionHandler? places) && places.IsScreenSpaceSelectionActive)
        {
            if (!places.TrySelection(press.Up!.Value))
            {
                TakeBack();
            }
        }
        else if (choice is not null && entityAt(press.Up!.Value) is { } target && FindMeant(target, choice) is not null)
        {
            forMeant(target, offer, (meant, step) => choose(meant, step, offer));
        }
        else if (drag.AboveMoat && choice is null && offer.Current.MayAdvance)
        {
            offer.Advance();
            drag.Clear();
        }
        else if (drag.AboveMoat && choice is { MinToSelect: 0 } or { MaxToSelect: > 1 })
        {
            // More can be chosen.
            drag.DragPress = null;
        }
        else
        {
            if (entityAt(press.Up!.Value) is { } refused)
            {
                explain(refused, offer);
            }

            TakeBack();
        }
    }

    /// <summary>Says why nothing comes of a gesture, if the player can't know.</summary>
    private static void explain(EntityComponent entity, ISelectionRoot offer)
    {
        if (Finder.TryFind(out DisplayFailFeedback? feedback) && MatchQueues.Find().GetSelectionTimeline is { } match)
        {
            feedback.Show(offer.Current == offer ? FailReason.ForClicked(entity, match) : FailReason.ForTarget(entity, offer.Current, match));
        }
    }

    /// <summary>Whether it can only be taken back. Some can be chosen several times.</summary>
    private static bool isChosen(EntityID meant, IEntityListSelection choice) =>
        choice.PreviousSelections.Contains(meant) && !choice.AvailableSelections.Contains(meant);

    /// <summary>Chooses a target, or takes it back. If nothing would happen to it, the player is asked first.</summary>
    private void choose(EntityID meant, IEntityListSelection choice, ISelectionRoot offer)
    {
        if (!isChosen(meant, choice) && offer is IProtectedEntityChoice { ProtectedEntityIDs: var protectedOnes } && protectedOnes.Contains(meant))
        {
            CommandUtil.Execute(confirm(meant, choice, offer));
        }
        else
        {
            chooseNow(meant, choice, offer);
        }
    }

    private IEnumerator confirm(EntityID meant, IEntityListSelection choice, ISelectionRoot offer)
    {
        var question = new BinaryPrompt(
            "playmat.prompt.protectedTarget.message", "playmat.prompt.protectedTarget.no", "playmat.prompt.protectedTarget.yes", "playmat.prompt.protectedTarget.title");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, question);

        if (question.Result && offer.IsOpen && offer.Current == choice)
        {
            chooseNow(meant, choice, offer);
        }
    }

    /// <summary>When there are enough, it goes on.</summary>
    private void chooseNow(EntityID meant, IEntityListSelection choice, ISelectionRoot offer)
    {
        if (isChosen(meant, choice))
        {
            TrySelectEntity.Unselect(selection, meant);
        }
        else if (TrySelectEntity.Select(selection, meant) != TrySelectEntity.ErrorCode.None)
        {
            if (drag.DraggedCard is not null)
            {
                TakeBack();
            }

            return;
        }
        else if (choice.AvailableSelections.Count == 0 && choice is not ICostedSelection && choice.MayAdvance)
        {
            offer.Advance();
        }

        // The next target of the same card is aimed at in the same way.
        if (offer.IsOpen && offer.Current is EntityListTargetNode && drag.DraggedCard is not null)
        {
            drag.DragPress = null;
        }
        else
        {
            drag.Clear();
        }
    }
}
