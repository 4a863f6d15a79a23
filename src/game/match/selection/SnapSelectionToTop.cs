using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection;

/// <summary>Puts what a question has chosen beforehand on top of its pile.</summary>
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

        if (cachedOffer is IEntityListSelection offer && Model.Children.LastOrDefault(child => offer.PreviousSelections.Contains(child.EntityID)) is { } chosen)
        {
            Model.AddChild(chosen);
        }
    }
}
