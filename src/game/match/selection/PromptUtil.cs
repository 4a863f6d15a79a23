using System.Globalization;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection;

/// <summary>Tells where the player answers a step of a choice, and what it says of the picks.</summary>
public static class PromptUtil
{
    /// <summary>Whether a dialog asks it, so that there is nothing to aim at on the board.</summary>
    public static bool IsForDialog(ISelectionNode? node) => node switch
    {
        null => false,
        _ when Finder.TryFind(out ScreenSpaceSelectionHandler? places) && places.IsScreenSpaceSelection(node) => false,
        ICustomChoice or IArchetypeCustomChoice or IDetailedCustomChoice or IDetailedRevealChoice or IIntegerSelection => true,
        _ when IsOwnCost(node) => true,

        // What can be done is no question: piles are opened by a click.
        SelectionWithTargetsAndActionsNode => false,
        IEntityListSelection list => liesInPiles(list),
        _ => false,
    };

    /// <summary>Whether the player can pay several times for the card itself, so that there is nothing on the board to choose.</summary>
    public static bool IsOwnCost(ISelectionNode? node) => node is ICostedSelection { Flavor: Flavor.Source };

    /// <summary>Fills in which pick comes next, and how many there can be.</summary>
    public static string CountPicks(string prompt, IEntityListSelection list)
    {
        var next = list.PreviousSelections.Count + 1;
        return string.Format(CultureInfo.CurrentCulture, prompt, list.MaxToSelect < 0 ? next : Math.Min(next, list.MaxToSelect), list.MaxToSelect);
    }

    /// <summary>Whether there is nothing on the board to press.</summary>
    private static bool liesInPiles(IEntityListSelection list)
    {
        var (available, chosen) = (list.AvailableSelections, list.PreviousSelections);
        return available.Count + chosen.Count > 0 && Finder.TryFind(out AnimationMatchData? match) && match.Entities is { } entities
            && areInPiles(available, entities) && areInPiles(chosen, entities);
    }

    private static bool areInPiles(IReadOnlyList<EntityID> cards, VantrelEntities match)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            if (EntityUtil.AreaOf(match.Find(cards[i])?.Parent) is not (EntityUtil.DISCARD or EntityUtil.DECK or EntityUtil.MARKET))
            {
                return false;
            }
        }

        return true;
    }
}
