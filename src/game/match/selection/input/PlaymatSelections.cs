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

    /// <summary>
    /// Chooses with whom or what the player does something, and how, if there is only one way. Afterwards they hold it or aim with it, if
    /// there is more to choose.
    /// </summary>
    public static IEnumerator SelectEntityAndAdvance(EntityID entity, ISelectionRoot offer)
    {
        var selecting = new TrySelectEntity(entity);
        yield return selecting;

        if (selecting.Status.Succeeded && AnimationMatchData.Find().Entities?.Find(entity) is { } selected)
        {
            offer.Advance();
            selectAbilityAndAdvance(selected, offer);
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

    private static void selectAbilityAndAdvance(EntityComponent entity, ISelectionRoot offer)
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
