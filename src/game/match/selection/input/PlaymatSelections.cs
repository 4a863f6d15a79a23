using System.Collections;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input;

/// <summary>Steps of an answer that several gestures have in common.</summary>
public static class PlaymatSelections
{
    /// <summary>Puts back what the player holds, and forgets what they have begun to choose. The question stays open.</summary>
    public static void CancelToStart()
    {
        if (Selection.Get().CurrentOffer is { } offer)
        {
            SelectionUtil.CancelToStart(offer);
            ClientEventResponder.Tell(new CancelClickTrigger());
        }

        Finder.FindOrThrow<ClickAndDrag>().Clear();
    }

    /// <summary>Says no to the question, if the player may, and there is nothing in it that they could take back first.</summary>
    public static bool TryDecline()
    {
        if (Selection.Get().CurrentOffer is not { } offer || offer.Current != offer.Start || offer.Current == offer
            || offer.Current is not (IEntityListSelection { PreviousSelections.Count: 0 } and { MayCancel: true }))
        {
            return false;
        }

        offer.Cancel();
        return true;
    }

    /// <summary>
    /// Chooses with whom or what the player does something, and how, if there is only one way. Afterwards they hold it or aim with it, if
    /// there is more to choose.
    /// </summary>
    /// <param name="entity">With whom or what.</param>
    /// <param name="offer">The question.</param>
    /// <param name="isDragged">Whether it is on its way to somebody else, so that a unit isn't meant to attack the enemy player.</param>
    public static IEnumerator SelectEntityAndAdvance(EntityID entity, ISelectionRoot offer, bool isDragged = false)
    {
        var selecting = new TrySelectEntity(entity);
        yield return selecting;

        if (selecting.Status.Succeeded && AnimationMatchData.Find().Entities?.Find(entity) is { } selected)
        {
            offer.Advance();
            selectAbilityAndAdvance(selected, offer, isDragged);
        }
    }

    /// <summary>Plays what the player holds, if it needs no target.</summary>
    public static bool TryPlay(ISelectionRoot offer)
    {
        var drag = Finder.FindOrThrow<ClickAndDrag>();

        if (drag.DraggedCard is null || !offer.IsOpen || offer.Current is IEntityListSelection || !offer.Current.MayAdvance)
        {
            return false;
        }

        offer.Advance();
        drag.Clear();
        return true;
    }

    /// <summary>Whoever drags a unit aims with it, but not at the enemy player.</summary>
    private static bool isAimed(IActionSelection actions, AbilityID ability) =>
        ability != SelectionConstants.AttackAbility && actions.PeekNode(ability) is not null;

    private static void selectAbilityAndAdvance(EntityComponent entity, ISelectionRoot offer, bool isDragged)
    {
        if (offer.Current is IActionSelection actions)
        {
            var isPlayed = EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.DECK;
            var meant = actions.AvailableAbilities.Where(action => !isDragged || isPlayed || isAimed(actions, action.ActionID!)).ToArray();

            if (meant.Length == 0)
            {
                CancelToStart();
                return;
            }

            if (SelectionUtil.RequiresAbilitySelection(meant))
            {
                if (Finder.TryFind(out ActionSelect? menu))
                {
                    menu.Open(actions, entity);
                }

                return;
            }

            actions.Select(meant[0].ActionID!);

            // A card without targets is played where it is let go, and only then asks for more.
            if (!isPlayed || (actions.NodeToAdvanceTo is { } next && !Finder.FindOrThrow<ScreenSpaceSelectionHandler>().IsScreenSpaceSelection(next)))
            {
                offer.Advance();
            }
        }

        AttackDeclaration.AutoSelectAttackTargetAndAdvance(offer);

        if (offer.IsOpen && offer.Current != offer && !PromptUtil.IsForDialog(offer.Current))
        {
            Finder.FindOrThrow<ClickAndDrag>().DraggedCard = entity;
        }
    }
}
