using System.Collections;
using vantrel.navigation;
using vantrel.store;

namespace vantrel.packOpening;

/// <summary>Has the player open their packs, and brings them back to the screen that they come from.</summary>
/// <param name="first">The one that they open first, and find again in the store.</param>
public sealed class OpenPacksCommand(ProductData first) : Command
{
    protected override IEnumerator execute()
    {
        var from = VtrScenesUtil.GetCurrentVtrScene();
        var opening = new GoToPackOpening(first);
        yield return opening;

        if (!opening.Canceled)
        {
            yield return from == VtrScenes.Store ? GoToStore.Back(GoToStore.ShopState.MainPacks, first.ArchetypeID) : new SceneTransition(from);
        }
    }
}
