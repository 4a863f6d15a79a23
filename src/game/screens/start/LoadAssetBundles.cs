using System.Collections;
using vantrel.bundles;
using vantrel.context;
using vantrel.login;
using vrk.core.bundles.commands;

namespace vantrel.start;

/// <summary>
/// Fetches more content for a player who is signed in, and then goes on as the context object <see cref="BundleCategoryData.Context"/>
/// says. It may come a little later than the screen.
/// </summary>
public sealed class LoadAssetBundles : Component
{
    [Authored]
    private DownloadScreen screen = null!;

    protected override void OnStarted() => StartTask(load());

    private IEnumerator load()
    {
        var initialLocale = TextLocalization.CurrentLocale;

        while (!ContextObjectUtil.HasContextObject(BundleCategoryData.Context))
        {
            yield return null;
        }

        var orders = ContextObjectUtil.GetContextObject(BundleCategoryData.Context)!;
        var category = orders.GetOne<BundleCategoryData>().Category;
        var next = orders.GetOne<PreviousSceneData>().ReturnCommand;

        yield return orders.TryGetOne<NewManifestRequiredData>() is { NewManifestRequired: true }
            ? screen.Download(() => new LoadZ4Bundles(category, screen.ValidateBundles), "postregistrationDownloadingNewManifests")
            : screen.Download(
                () => new BlockingBundleLoad(LoadZ4Bundles.ChooseCategory(category), screen.ValidateBundles, skipDownload: false), "postregistration");

        // What was loaded in the old language stays that way until the game begins anew.
        if (TextLocalization.CurrentLocale != initialLocale)
        {
            next = new Logout(savePassword: true);
        }

        // That leaves this scene.
        CommandUtil.Execute(next.Then(new EndContext(BundleCategoryData.Context)));
    }
}
