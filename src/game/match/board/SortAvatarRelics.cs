/*
 * Orders relics by how strongly the current choice hints at them, and leaves ties to the stack
 * order of the base class. OnFrame follows the choice and keeps its available entities in a set,
 * which Compare reads.
 */
using vantrel.match.selection;
using vantrel.util;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.board;

/// <summary>Has a player's relics begin with those that the present question is about, the best ones first, then with what waits on the stack.</summary>
public sealed class SortAvatarRelics : SortTopOfStackBehaviour
{
    private readonly HashSet<EntityID> available = [];
    private Selection? selection;
    private IEntityListSelection? cachedChoice;
    private ulong selectionVersion;

    /// <summary>
    /// A sum, so that a change of either the stack or the choice gives a new version and lists sort
    /// again.
    /// </summary>
    public override ulong Version => base.Version + selectionVersion;

    /// <summary>
    /// The operands are swapped to put higher values first.
    /// </summary>
    public override int Compare(EntityComponent? x, EntityComponent? y) =>
        valueOf(y).CompareTo(valueOf(x)) is var byChoice and not 0 ? byChoice : base.Compare(x, y);

    protected override void OnFrame()
    {
        var choice = selection.Exists() || Finder.TryFind(out selection) ? selection.CurrentChoice as IEntityListSelection : null;

        if (choice != cachedChoice)
        {
            cachedChoice = choice;
            selectionVersion++;
            available.Clear();
            available.UnionWith(choice?.AvailableSelections ?? []);
        }
    }

    /// <summary>
    /// Whatever can't be chosen gets the lowest value, so such relics tie and fall to the base
    /// order.
    /// </summary>
    private int valueOf(EntityComponent? relic) =>
        relic is not null && available.Contains(relic.EntityID)
            ? VantrelExtensions.GetCompareValue(SelectionUtil.HintStrength(relic.EntityID, cachedChoice, available))
            : int.MinValue;
}
