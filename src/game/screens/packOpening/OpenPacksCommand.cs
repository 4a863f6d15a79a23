using System.Collections;
using vantrel.navigation;
using vantrel.store;
using vrk.core.collection;

namespace vantrel.packOpening;

/// <summary>Has the player open their packs, and brings them back to the screen that they come from.</summary>
/// <param name="first">The one that they open first.</param>
/// <param name="isBought">Whether they have just bought it. Then they find it again in the store, where they may want another one.</param>
public sealed class OpenPacksCommand(ProductData first, bool isBought) : Command
{
    /// <summary>Where "Open" was, whoever opens one after the other must not pay for one more while others wait: the store shows one of these.</summary>
    private bool leadsToFirst =>
        isBought || Collection.Find().GetTotalCount(first.ArchetypeID) > 0 || Finder.FindOrThrow<OpenPackModel>().OpenablePackCount == 0;

    protected override IEnumerator execute()
    {
        var from = VtrScenesUtil.GetCurrentVtrScene();
        var opening = new GoToPackOpening(first);
        yield return opening;

        if (!opening.Canceled)
        {
            yield return from == VtrScenes.Store
                ? GoToStore.Back(GoToStore.ShopState.MainPacks, leadsToFirst ? first.ArchetypeID : null)
                : new SceneTransition(from);
        }
    }
}
