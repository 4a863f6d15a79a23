using System.Collections;
using System.Globalization;
using vantrel.analytics;
using vantrel.bundles;
using vantrel.cards.archetypes;
using vantrel.login;
using vantrel.login.data;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.application;
using vrk.core.loader;
using vrk.engine.content;
using vrk.engine.ui;

namespace vantrel.start;

/// <summary>Begins the game: brings the content that the player needs at first up to date, and goes on to the services.</summary>
public sealed class BootLoader : Component
{
    /// <summary>What a player needs who is still being introduced.</summary>
    public const string InitialBundleCategoryName = "login1v39";

    [Authored]
    private DownloadScreen screen = null!;

    protected override void OnStarted() => StartTask(start());

    private static CommandLineData readCommandLine()
    {
        var options = Engine.Current.Host.Options;
        _ = long.TryParse(options.GetValueOrDefault("partner-user"), NumberStyles.None, CultureInfo.InvariantCulture, out var user);
        return new CommandLineData(user, options.GetValueOrDefault("partner-token") ?? "");
    }

    private IEnumerator start()
    {
        var lasting = Finder.FindOrThrow<AppPersistenceObject>().AppPersistentData;

        yield return new InitKorrinSettings();
        yield return new InitCoreSystems();
        yield return new InitLaunch();
        Finder.FindOrThrow<ArchetypeStore>().Open();

        // The game also begins here when a session has ended.
        if (!lasting.Has<StartUpData>())
        {
            lasting.Add(new StartUpData());
            lasting.Add(readCommandLine());
            lasting.Add(new GuestModeData());
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsApplicationStart());
        }

        if (Prefs.Instance.LoadFromAssetDatabase)
        {
            Engine.Current.Resources.Sources = [new FolderSource(VRKApplication.dataPath)];
            Loader.SetDefaultLoaderStrategy("WithAssetDatabase");
        }
        else
        {
            yield return screen.Download(() => new LoadZ4Bundles(InitialBundleCategoryName, screen.ValidateBundles), "prelogin");
        }

        Engine.Current.Scenes.Load(VtrScenesUtil.GetSceneNameForVtrScene(VtrScenes.Main));

        // The game makes the input anew, from what may just have been downloaded.
        Destruction.Destroy(EventSystem.Current.Exists() ? EventSystem.Current.Object : null);
    }
}
