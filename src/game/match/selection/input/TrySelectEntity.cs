using vantrel.match.selection.combat;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.input;

/// <summary>The one way in which the player's gestures choose an entity in the current step, or take a choice back.</summary>
public static class TrySelectEntity
{
    public enum ErrorCode
    {
        None = 0,
        NoSelectionAvailable = 1,
        EntityNotInSelection = 3,

        /// <summary>Somebody else has to be blocked.</summary>
        ClientAvailableSelectionsFiltered = 6,
    }

    public static ErrorCode Select(Selection selection, EntityID entity)
    {
        if (selection.CurrentChoice is not IEntityListSelection choice)
        {
            return ErrorCode.NoSelectionAvailable;
        }

        if (!choice.AvailableSelections.Contains(entity))
        {
            return ErrorCode.EntityNotInSelection;
        }

        if (Finder.TryFind(out TauntSelectionStatus? taunts) && !taunts.MayBlock(entity))
        {
            taunts.CallOut();

            if (Finder.TryFind(out DisplayFailFeedback? feedback))
            {
                feedback.Show(L.LT(taunts.CurrentlyUnblockedGroundTauntAttackers.Count > 0 ? "tauntfilter.mustblocktaunt.label" : "tauntfilter.mustblockflyingtaunt.label"));
            }

            return ErrorCode.ClientAvailableSelectionsFiltered;
        }

        choice.Select(entity);
        return ErrorCode.None;
    }

    public static ErrorCode Unselect(Selection selection, EntityID entity)
    {
        if (selection.CurrentChoice is not IEntityListSelection choice)
        {
            return ErrorCode.NoSelectionAvailable;
        }

        if (!choice.PreviousSelections.Contains(entity))
        {
            return ErrorCode.EntityNotInSelection;
        }

        choice.Unselect(entity);
        return ErrorCode.None;
    }
}
