using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection;

/// <summary>Tells which choices a dialog shows.</summary>
public static class PromptUtil
{
    public static bool IsReveal(ISelectionNode? node)
    {
        if (node is IRevealChoice)
        {
            Log.Warning("Using obsolete IRevealChoice.");
        }

        return node is IIntegerSelection or ICustomChoice or IArchetypeCustomChoice or IRevealChoice or IDetailedRevealChoice || IsOwnCost(node);
    }

    /// <summary>Whether the player can pay several times for the card itself, so that there is nothing on the board to choose.</summary>
    public static bool IsOwnCost(ISelectionNode? node) => node is ICostedSelection { Flavor: Flavor.Source };
}
