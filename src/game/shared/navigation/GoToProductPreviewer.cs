using System.Collections;
using vantrel.store;

namespace vantrel.navigation;

/// <summary>Leads the player to the screen that shows products of one kind as they look in use.</summary>
public sealed class GoToProductPreviewer(GoToProductPreviewer.ProductType previewType) : Command
{
    public enum ProductType
    {
        Totem = 0,
        Avatar = 1,
        PlaymatSkin = 2,
    }

    protected override IEnumerator execute()
    {
        yield return new SceneTransition(VtrScenes.ProductPreviewer);

        // Another transition may have been quicker.
        if (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.ProductPreviewer)
        {
            Finder.FindOrThrow<ProductPreviewerEventsFromType>().SetProductType(previewType);
        }
    }
}
