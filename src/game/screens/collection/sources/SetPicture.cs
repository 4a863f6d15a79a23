using vrk.engine.drawing;

namespace vantrel.collection.sources;

/// <summary>Shows a set by its picture and its name.</summary>
public sealed class SetPicture : Subscriber<CardSourceData>
{
    [Authored]
    private Art art = null!;

    [Authored]
    private Text title = null!;

    protected override void modelChanged()
    {
        art.Of = Model!.SetData.Image;
        title.Key = Model.SetData.Name;
    }
}
