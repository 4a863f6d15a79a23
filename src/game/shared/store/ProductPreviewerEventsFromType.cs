using vantrel.navigation;

namespace vantrel.store;

/// <summary>Prepares the screen that shows a product for the kind that the player wants to see. Its object is tagged as a service.</summary>
public sealed class ProductPreviewerEventsFromType : Component
{
    [Authored("onTotem")]
    private SceneEvent onTotem { get; } = new();

    [Authored("onAvatar")]
    private SceneEvent onAvatar { get; } = new();

    [Authored("onPlaymatSkin")]
    private SceneEvent onPlaymatSkin { get; } = new();

    public void SetProductType(GoToProductPreviewer.ProductType type)
    {
        switch (type)
        {
            case GoToProductPreviewer.ProductType.Totem:
                onTotem.Invoke();
                break;
            case GoToProductPreviewer.ProductType.Avatar:
                onAvatar.Invoke();
                break;
            case GoToProductPreviewer.ProductType.PlaymatSkin:
                onPlaymatSkin.Invoke();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(type), type, "No such kind of product is previewed.");
        }
    }
}
