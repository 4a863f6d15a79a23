using System.Collections;
using vantrel.input;
using vantrel.match.board;
using vantrel.match.dialogs;
using vantrel.match.emotes;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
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
    private ScreenSpaceSelectionHandler places = null!;
    private BoardAnswers answers = null!;
    private StepTask? gestures;
    private Press? started;
    private bool inputAllowed = true;
    private bool isPressed;

    /// <summary>Whether the player does nothing with the board at the moment.</summary>
    public bool IsIdle => !isPressed && !answers.IsRunning && drag.DraggedCard is null;

    /// <summary>Nobody puts a card back by touch into a hand that is lowered.</summary>
    private bool isAboveMoat => drag.DragPosition.Y > moatHeight * ScreenResolution.Current.Height
        || (InputManager.Find().Cursor is null && Finder.TryFind(out PhoneHandCollapseStatus? hand) && hand.IsHandCollapsed);

    /// <summary>Whether the player can do anything on the board.</summary>
    public void SetInputAllowed(bool allowed)
    {
        inputAllowed = allowed;

        if (!allowed && drag.DraggedCard is not null)
        {
            TakeBack();
        }
    }

    /// <inheritdoc cref="BoardAnswers.TakeBack"/>
    public void TakeBack() => answers.TakeBack();

    /// <summary>Whether the player can begin to do something with it.</summary>
    public bool CanUse(EntityComponent entity) =>
        inputAllowed && selection.CurrentOffer is IEntityListSelection offer && selection.CurrentChoice == offer && BoardAnswers.FindMeant(entity, offer) is not null;

    /// <summary>The player uses something without pointing at it. Nobody lets go of a card then: one without targets is played at once.</summary>
    public void Submit(EntityComponent entity)
    {
        if (inputAllowed && selection.CurrentOffer is { } offer)
        {
            answers.Run(submit(entity, offer));
        }
    }

    public bool TryGoBack()
    {
        if ((Finder.TryFind(out RevealDialogInstantiator? dialogs) && dialogs.CloseCardList())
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

    protected override void OnStarted()
    {
        (input, selection, drag) = (InputManager.Find(), Selection.Get(), Finder.FindOrThrow<ClickAndDrag>());
        places = Finder.FindOrThrow<ScreenSpaceSelectionHandler>();
        answers = new BoardAnswers(selection, drag, places);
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
            if (takeStarted() is { } press && inputAllowed && !answers.IsRunning)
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

    private IEnumerator submit(EntityComponent entity, ISelectionRoot offer)
    {
        yield return answers.Touch(entity, offer, BoardAnswers.Gesture.Key);

        if (drag.DraggedCard is not null && offer.IsOpen && offer.Current is not IEntityListSelection && offer.Current.MayAdvance)
        {
            offer.Advance();
            drag.Clear();
        }
    }

    private void followHeld()
    {
        drag.AboveMoat = isAboveMoat;

        // At the start of a question nothing is held, but for what the question itself hands to the player.
        if (selection.CurrentChoice == selection.CurrentOffer && !places.IsScreenSpaceSelectionActive)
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
        else if (entityAt(press.Down) is { } relic && EntityUtil.IsCard(relic) && EntityUtil.IsPlayer(relic.Parent) && !isMeant(relic, offer))
        {
            yield return read(press, relic);
        }
        else if (offer is not null && entityAt(press.Down) is { } entity && EntityUtil.AreaOf(entity.Parent) != EntityUtil.DISCARD)
        {
            yield return begin(press, entity, offer);
        }
    }

    private static bool isMeant(EntityComponent entity, ISelectionRoot? offer) =>
        offer?.Current is IEntityListSelection choice && BoardAnswers.FindMeant(entity, choice) is not null;

    /// <summary>Relics with which the player can do nothing now are there to be read.</summary>
    private static IEnumerator read(Press press, EntityComponent relic)
    {
        while (press.Up is null)
        {
            yield return null;
        }

        if (!press.Abandoned && entityAt(press.Up.Value) == relic && Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            dialogs.OpenAvatarChildrenReveal(relic.Parent!);
        }
    }

    /// <summary>Finds out whether it is a click, a drag, or neither.</summary>
    private IEnumerator begin(Press press, EntityComponent entity, ISelectionRoot offer)
    {
        var isInHand = EntityUtil.AreaOf(entity.Parent) == EntityUtil.HAND && !places.IsScreenSpaceSelectionActive;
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
            yield return pickUp(entity, offer);

            if (drag.DraggedCard is { } taken)
            {
                yield return hold(press, taken, offer);
            }
        }
        else if (hasLeft(press, isInHand))
        {
            // So quick that it was never seen on its way.
            yield return pickUp(entity, offer);

            if (drag.DraggedCard is not null)
            {
                drag.DragPress = press;
                yield return drop(press, offer);
            }
        }
        else if (up.UnscaledTime - press.Down.UnscaledTime <= longPressTimeout && !takeHandedOut(entity))
        {
            yield return finish(answers.Touch(entity, offer, BoardAnswers.Gesture.Click));
        }
    }

    private IEnumerator pickUp(EntityComponent entity, ISelectionRoot offer)
    {
        if (!takeHandedOut(entity))
        {
            yield return finish(answers.PickUp(entity, offer));
        }
    }

    /// <summary>What is pressed while an answer takes its time is meant for whatever keeps it waiting.</summary>
    private IEnumerator finish(IEnumerator answer)
    {
        var frame = Time.Frame;
        yield return answer;

        if (Time.Frame != frame)
        {
            started = null;
        }
    }

    /// <summary>Takes the card that the question is about and that the player has to let go of somewhere.</summary>
    /// <returns>Whether it is that one.</returns>
    private bool takeHandedOut(EntityComponent entity)
    {
        var isHandedOut = entity.EntityID == places.CurrentSelectionEntityID;

        if (isHandedOut)
        {
            drag.DraggedCard = entity;
        }

        return isHandedOut;
    }

    /// <summary>Whether a press is a drag. Cards leave the hand upwards.</summary>
    private bool hasLeft(Press press, bool isInHand)
    {
        var way = press.Current.Position - press.Down.Position;
        return (isInHand ? Math.Abs(way.Y) : way.Length()) > slopInches * ScreenResolution.DPI;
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
            yield return drop(press, offer);
        }
    }

    private bool isHeld(EntityComponent entity, ISelectionNode? step) => drag.DraggedCard == entity && selection.CurrentChoice == step;

    private IEnumerator drop(Press press, ISelectionRoot offer)
    {
        drag.AboveMoat = isAboveMoat;
        var choice = offer.Current as IEntityListSelection;

        if (places.IsScreenSpaceSelectionActive)
        {
            letGo(press, offer);
        }
        else if (choice is not null && entityAt(press.Up!.Value) is { } target && BoardAnswers.FindMeant(target, choice) is not null)
        {
            yield return finish(answers.DropOn(target, offer));
        }
        else if (drag.AboveMoat && choice is null && offer.Current.MayAdvance)
        {
            if (places.IsScreenSpaceSelection(offer.Current.NodeToAdvanceTo))
            {
                places.StoreEntityTransformSnapshot(drag.DraggedCard!);
            }

            offer.Advance();
            drag.Clear();
        }
        else if (drag.AboveMoat && choice is not null && (choice is { MinToSelect: 0 } or { MaxToSelect: > 1 } || entityAt(press.Up!.Value) is null))
        {
            // More can be chosen, or a target is still to be: the player goes on aiming, as after a click.
            drag.DragPress = null;
        }
        else
        {
            if (entityAt(press.Up!.Value) is { } refused)
            {
                yield return finish(BoardAnswers.Explain(refused, offer));
            }

            TakeBack();
        }
    }

    /// <summary>Lets go of a card that was handed to the player. Back in the hand, it says no to the question.</summary>
    private void letGo(Press press, ISelectionRoot offer)
    {
        if (drag.AboveMoat)
        {
            places.TrySelection(press.Up!.Value);
        }
        else if (offer.Current != offer)
        {
            TakeBack();
        }
        else if (offer.MayAdvance)
        {
            offer.Advance();
        }

        drag.Clear();
    }
}
