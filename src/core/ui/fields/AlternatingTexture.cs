using vrk.engine.drawing;

namespace vrk.core.ui.fields;

/// <summary>Gives every other row of a list another picture, so that the eye keeps to its row.</summary>
public sealed class AlternatingTexture : Component
{
    [Authored]
    private Image image = null!;

    /// <summary>For the second row, the fourth and so on.</summary>
    [Authored]
    private Picture? textureOne;

    [Authored]
    private Picture? textureTwo;

    private int cachedChildCount;

    protected override void OnFrame()
    {
        if (Transform.Parent.Exists() && Transform.Parent.ChildCount != cachedChildCount)
        {
            cachedChildCount = Transform.Parent.ChildCount;
            image.Picture = Transform.SiblingIndex % 2 == 1 ? textureOne : textureTwo;
        }
    }
}
