using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>Says which cards of a list are shown, and for how many each of them stands.</summary>
public interface IRevealDialogEntityDisplayOverride
{
    /// <param name="entities">All of them.</param>
    /// <param name="displayed">Those that are shown, in the same order.</param>
    /// <param name="counts">For how many each of them stands.</param>
    void GetDisplayedEntitiesAndStackCounts(IEnumerable<EntityComponent> entities, out List<EntityComponent> displayed, out List<int> counts);
}
