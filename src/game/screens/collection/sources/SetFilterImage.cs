using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.collection.sources;

/// <summary>Shows the picture of the set that a card is from.</summary>
public sealed class SetFilterImage : Subscriber<CardTypeData>
{
    [Authored]
    private Art setImage = null!;

    protected override void modelChanged()
    {
        if (Finder.FindOrThrow<SetFiltersProvider>().GetSetFromSetNumber(Model!.SetNumber, out var set) && set.Image.Length > 0)
        {
            setImage.Of = set.Image;
        }
    }
}
