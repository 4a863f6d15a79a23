using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection;

/// <summary>
/// Puts what a question has chosen beforehand on top of its pile. Other servers ask such questions; ours leaves every choice to the player.
/// </summary>
public sealed class SnapSelectionToTop : Subscriber<EntityComponent>
{
    private ISelectionRoot? cachedOffer;

    protected override void update()
    {
        if (Model is null || !Finder.TryFind(out Selection? selection) || selection.CurrentOffer == cachedOffer)
        {
            return;
        }

        cachedOffer = selection.CurrentOffer;

        if (cachedOffer is IEntityListSelection offer && findChosen(Model, offer) is { } chosen)
        {
            Model.AddChild(chosen);
        }
    }

    /// <summary>By itself, since a lambda would take memory in every frame.</summary>
    private static EntityComponent? findChosen(EntityComponent pile, IEntityListSelection offer) =>
        pile.Children.LastOrDefault(child => offer.PreviousSelections.Contains(child.EntityID));
}
