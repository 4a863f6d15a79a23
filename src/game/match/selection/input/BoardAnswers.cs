using System.Collections;
using vantrel.cards.data;
using vantrel.match.dialogs;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vantrel.prompts;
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
    /// <summary>How the player begins to do something.</summary>
    public enum Gesture
    {
        Click,
        Drag,
        Key,
    }

    /// <summary>What the player can choose or take back by touching something: itself, or what belongs to it. The most obvious one of several.</summary>
    public static EntityID? FindMeant(EntityComponent entity, IEntityListSelection choice)
    {
        using var meant = PooledList<EntityID>.Get();
        findAllMeant(entity, choice, meant);
        return meant.Count > 0 ? meant[0] : null;
    }

    /// <summary>Says why nothing comes of a gesture, if the player can't know.</summary>
    public static void Explain(EntityComponent entity, ISelectionRoot offer)
    {
        if (Finder.TryFind(out DisplayFailFeedback? feedback) && MatchQueues.Find().GetSelectionTimeline is { } match)
        {
            feedback.Show(offer.Current == offer ? FailReason.ForClicked(entity, offer, match) : FailReason.ForTarget(entity, offer.Current, match));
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

    /// <summary>Takes something up, or chooses it.</summary>
    public void Touch(EntityComponent entity, ISelectionRoot offer, Gesture gesture) => forMeant(entity, offer, (meant, choice) =>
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

    /// <summary>Begins to drag something.</summary>
    /// <returns>Whether the player holds it now, or aims with it.</returns>
    public bool PickUp(EntityComponent entity, ISelectionRoot offer)
    {
        if (offer is IEntityListSelection choice && offer.Current == offer && FindMeant(entity, choice) is { } meant)
        {
            return pickUp(meant, offer, Gesture.Drag);
        }

        Explain(entity, offer);
        return false;
    }

    /// <summary>Lets go of what the player holds, on a target.</summary>
    public void DropOn(EntityComponent target, ISelectionRoot offer) => forMeant(target, offer, (meant, choice) => choose(meant, choice, offer));

    private static void findAllMeant(EntityComponent entity, IEntityListSelection choice, List<EntityID> meant)
    {
        var known = MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID);
        SelectableEntities.GetSelectableEntities(meant, known, choice);
        SelectableEntities.GetUnselectableEntities(meant, known, choice);
    }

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
            Explain(entity, offer);
            return;
        }

        findAllMeant(entity, choice, meant);

        switch (meant.Count)
        {
            case 0:
                Explain(entity, offer);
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

            // A card without targets is played where it is let go, and only then asks for more.
            if (!isPlayed || (actions.NodeToAdvanceTo is { } next && !places.IsScreenSpaceSelection(next)))
            {
                offer.Advance();
            }
        }

        PreemptiveAttack.ChooseOnlyTarget(offer);

        if (!offer.IsOpen || offer.Current == offer || Finder.FindOrThrow<DialogSelectionResponder>().IsForDialog(offer.Current))
        {
            return false;
        }

        drag.DraggedCard = entity;
        return true;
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
