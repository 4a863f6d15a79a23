using System.Collections;
using vantrel.cards.data;
using vantrel.match.dialogs;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using vrk.core.pooling;

namespace vantrel.match.selection.input;

/// <summary>
/// Answers the open question by what the player touches on the board. Where they can mean several things they are asked which, and where
/// nothing comes of it they are told why.
/// </summary>
internal sealed class BoardAnswers(Selection selection, ClickAndDrag drag, ScreenSpaceSelectionHandler places)
{
    private StepTask? running;

    /// <summary>How the player begins to do something.</summary>
    public enum Gesture
    {
        Click,
        Drag,
        Key,
    }

    /// <summary>Whether the player has done something that isn't over yet, though they press nothing.</summary>
    public bool IsRunning => running is { IsEnded: false };

    /// <summary>What the player can choose or take back by touching something: itself, or what belongs to it. The most obvious one of several.</summary>
    public static EntityID? FindMeant(EntityComponent entity, IEntityListSelection choice)
    {
        using var meant = PooledList<EntityID>.Get();
        findAllMeant(entity, choice, meant);
        return meant.Count > 0 ? meant[0] : null;
    }

    /// <summary>Says why nothing comes of a gesture, if the player can't know. A guided match has the first word.</summary>
    public static IEnumerator Explain(EntityComponent entity, ISelectionRoot offer)
    {
        var asking = new FireSelectionTrigger(entity.EntityID);
        yield return asking;

        if (!asking.SelectionTrigger.Denied && offer.IsOpen)
        {
            yield return offer.Current == offer
                ? new ShowFailFeedbackForClickedEntityCommand(entity, offer)
                : new ShowFailFeedbackForDraggedEntityCommand(entity, offer.Current);
        }
    }

    /// <summary>Puts back what the player holds, and forgets what they have begun to choose. The question stays open.</summary>
    public void TakeBack()
    {
        if (selection.CurrentOffer is { } offer)
        {
            SelectionUtil.CancelToStart(offer);
            ClientEventResponder.Tell(new CancelClickTrigger());
        }

        drag.Clear();
    }

    /// <summary>Takes something up, or chooses it.</summary>
    public IEnumerator Touch(EntityComponent entity, ISelectionRoot offer, Gesture gesture) => forMeant(
        entity, offer, (meant, choice) => choice == offer && !isChosen(meant, choice) ? pickUp(meant, offer, gesture) : choose(meant, choice, offer));

    /// <summary>Begins to drag something. Afterwards the player holds it, or aims with it, or neither.</summary>
    public IEnumerator PickUp(EntityComponent entity, ISelectionRoot offer) =>
        offer is IEntityListSelection choice && offer.Current == offer && FindMeant(entity, choice) is { } meant
            ? pickUp(meant, offer, Gesture.Drag)
            : Explain(entity, offer);

    /// <summary>Lets go of what the player holds, on a target.</summary>
    public IEnumerator DropOn(EntityComponent target, ISelectionRoot offer) => forMeant(target, offer, (meant, choice) => choose(meant, choice, offer));

    /// <summary>Does something that no press waits for. Until it is done, nothing else is begun.</summary>
    public void Run(IEnumerator answer)
    {
        if (running is not { IsEnded: false })
        {
            running = CommandUtil.Execute(answer);
        }
    }

    private static void findAllMeant(EntityComponent entity, IEntityListSelection choice, List<EntityID> meant)
    {
        var known = MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID);
        SelectableEntities.GetSelectableEntities(meant, known, choice);
        SelectableEntities.GetUnselectableEntities(meant, known, choice);
    }

    /// <summary>Goes on with what the player means. If that could be several things, they are asked which one.</summary>
    private IEnumerator forMeant(EntityComponent entity, ISelectionRoot offer, Func<EntityID, IEntityListSelection, IEnumerator> goOn)
    {
        // Some cards stand for an ability of another one.
        if (offer.Current is IActionSelection actions && entity.TryGetOne<SelectionRedirect>()?.Ability is { } ability
            && actions.AvailableAbilities.Any(action => action.ActionID == ability))
        {
            actions.Select(ability);
            offer.Advance();
            yield break;
        }

        if (offer.Current is not IEntityListSelection choice)
        {
            yield return Explain(entity, offer);
            yield break;
        }

        using var meant = PooledList<EntityID>.Get();
        findAllMeant(entity, choice, meant);

        switch (meant.Count)
        {
            case 0:
                yield return Explain(entity, offer);
                break;
            case 1:
                yield return goOn(meant[0], choice);
                break;
            default:
                var match = AnimationMatchData.Find().Entities!;
                drag.Clear();
                Finder.FindOrThrow<RevealDialogInstantiator>().AskWhich(choice.Prompt?.DisplayText ?? "", [.. meant.Select(match.Find).OfType<EntityComponent>()], chosen =>
                {
                    if (offer.IsOpen && offer.Current == choice)
                    {
                        Run(goOn(chosen.EntityID, choice));
                    }
                });
                break;
        }
    }

    /// <summary>Chooses with whom or what the player does something, and how, if there is only one way.</summary>
    private IEnumerator pickUp(EntityID meant, ISelectionRoot offer, Gesture gesture)
    {
        if (AnimationMatchData.Find().Entities?.Find(meant) is not { } entity)
        {
            yield break;
        }

        if (((IEntityListSelection)offer).PeekNode(meant) is IActionSelection attack && !EntityUtil.IsPlayer(entity) && attack.ContainsOnlyUnitAttacks())
        {
            // Units attack by a click: the enemy player is far away.
            if (gesture == Gesture.Click)
            {
                yield return PreemptiveAttack.Begin(meant);
            }
            else if (gesture == Gesture.Drag)
            {
                yield return new ShowFailFeedbackForDraggedEntityCommand(entity, offer);
            }

            if (gesture != Gesture.Key)
            {
                yield break;
            }
        }

        var selecting = new TrySelectEntity(meant);
        yield return selecting;

        if (selecting.Status.Succeeded)
        {
            offer.Advance();
            takeOnlyWay(entity, offer);
        }
    }

    private void takeOnlyWay(EntityComponent entity, ISelectionRoot offer)
    {
        if (offer.Current is IActionSelection actions)
        {
            if (SelectionUtil.RequiresAbilitySelection(actions.AvailableAbilities))
            {
                if (Finder.TryFind(out ActionSelect? menu))
                {
                    menu.Open(actions, entity);
                }

                return;
            }

            actions.Select(actions.AvailableAbilities[0].ActionID!);
            var isPlayed = EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.DECK;

            // A card without targets is played where it is let go, and only then asks for more.
            if (!isPlayed || (actions.NodeToAdvanceTo is { } next && !places.IsScreenSpaceSelection(next)))
            {
                offer.Advance();
            }
        }

        PreemptiveAttack.ChooseOnlyTarget(offer);

        if (offer.IsOpen && offer.Current != offer && !PromptUtil.IsForDialog(offer.Current))
        {
            drag.DraggedCard = entity;
        }
    }

    /// <summary>Whether it can only be taken back. Some can be chosen several times.</summary>
    private static bool isChosen(EntityID meant, IEntityListSelection choice) =>
        choice.PreviousSelections.Contains(meant) && !choice.AvailableSelections.Contains(meant);

    /// <summary>Chooses a target, or takes it back. When there are enough, it goes on.</summary>
    private IEnumerator choose(EntityID meant, IEntityListSelection choice, ISelectionRoot offer)
    {
        if (isChosen(meant, choice))
        {
            yield return new TryUnselectEntity(meant);
        }
        else
        {
            var selecting = new TrySelectEntity(meant);
            yield return selecting;

            if (selecting.Status.Failed)
            {
                if (drag.DraggedCard is not null)
                {
                    TakeBack();
                }

                yield break;
            }

            if (choice.AvailableSelections.Count == 0 && choice is not ICostedSelection && choice.MayAdvance)
            {
                offer.Advance();
            }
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
