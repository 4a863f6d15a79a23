using vantrel.decks.edit.controls;
using vrk.engine.drawing;

namespace vantrel.collection.sources;

/// <summary>One set among those that players choose from.</summary>
public sealed class SetupSetFilterItem : Component
{
    [Authored]
    private Text label = null!;

    [Authored]
    private SetFilterToggle toggle = null!;

    [Authored]
    private Art? setImage;

    /// <summary>Call it before the item is first shown.</summary>
    public void Initialize(Set set)
    {
        label.Key = set.Name;
        toggle.Initialize(set);

        if (setImage.Exists() && set.Image.Length > 0)
        {
            setImage.Of = set.Image;
        }
    }
}
