using System.Collections;
using vantrel.bundles;
using vantrel.campaigns;
using vantrel.context;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.profile;
using vantrel.sound;
using vantrel.startup;
using vrk.core.account;
using vrk.core.bundles.commands;
using vrk.core.errors;
using vrk.core.loader;
using vrk.engine.sound;
using vrk.engine.ui;

namespace vantrel.start;

/// <summary>
/// Brings the content up to date for a player who has just signed in, on a screen of its own if there is anything to download, and then
/// goes on.
/// </summary>
/// <param name="then">Leads the player on. Null if somebody else does.</param>
public sealed class UpdateBundlesCommand(Command? then = null) : Command, IFailable
{
    private ErrorInfo? status;

    public ErrorInfo Status => status ?? throw new InvalidOperationException("The content is still being brought up to date.");

    protected override IEnumerator execute()
    {
        // The session can end at this very moment, and its account with it: then somebody else leads the player on.
        var isIntroduced = AccountProvider.Find() is { Initialized: true } accounts && Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial
            && accounts.Account.IsNonVrkAccount();
        var category = isIntroduced ? BootLoader.InitialBundleCategoryName : "";
        var download = new DoesUserNeedToDownloadBundles(category);
        var manifest = new IsNewManifestAvailable(ClientVersion.Branch, ClientVersion.CRContent);

        if (!Prefs.Instance.LoadFromAssetDatabase.Get().Get())
        {
            yield return download;
            yield return manifest;
        }

        if (!download.DownloadRequired && !manifest.NewManifestAvailable)
        {
            if (then is not null)
            {
                CommandUtil.Execute(then);
            }

            status = ErrorInfo.NONE;
            yield break;
        }

        yield return Engine.Current.Scenes.Load(nameof(VtrScenes.DynamicContentScene));

        // What plays or shows it must let go of what is about to be replaced.
        Destruction.DestroyNow(SoundController.Current.Exists() ? SoundController.Current.Object : null);
        yield return new FreeMemoryCommand(FreeMemoryCommand.FreeMemoryOptions.UnloadUnusedResources);

        Command cleanup = refresh().AsCommand();
        var orders = ContextObjectUtil.CreateContextObject(BundleCategoryData.Context);
        orders.Add(new BundleCategoryData(category));
        orders.Add(new NewManifestRequiredData(true));
        orders.Add(new PreviousSceneData(then is null ? cleanup : cleanup.Then(then).AsCommand()));

        while (status is null)
        {
            yield return null;
        }
    }

    /// <summary>Makes anew what is made of the content.</summary>
    private IEnumerator refresh()
    {
        var sound = new CreateAudioControllerCommand();
        yield return sound;

        if (EventSystem.Current is var events && events.Exists())
        {
            Destruction.Destroy(events.Object);
            yield return null;
        }

        Loader.LoadAndInstantiate<SceneObject>("InputEventSystem/StandardEventSystem");
        status = sound.AudioControllerFound ? ErrorInfo.NONE : -1;
    }
}
