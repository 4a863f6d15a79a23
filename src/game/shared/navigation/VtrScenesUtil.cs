using vantrel.campaigns;
using vantrel.cohorts;
using vantrel.demoMode;
using vantrel.landing;
using vantrel.platform;
using vantrel.preferences;
using vrk.core.archetypes;
using vrk.core.device;
using vrk.core.switchboard;

namespace vantrel.navigation;

/// <summary>Tells screens from the scenes that show them. A screen can have one for phones, and some have another for other reasons.</summary>
public static class VtrScenesUtil
{
    private const string phoneSuffix = "_phone";
    private const string secondPackOpening = "PackOpeningV2";
    private const string secondPackOpeningFeature = "pandorafeature";

    /// <summary>Whose scene for phones exists. Phones show all others as everybody sees them.</summary>
    private static readonly VtrScenes[] madeForPhones = [VtrScenes.Playmat];

    /// <summary>Where the player is; none for a scene that is no screen of the game.</summary>
    public static VtrScenes GetCurrentVtrScene() => GetVtrSceneBySceneName(Engine.Current.Scenes.Current.Name);

    /// <summary>
    /// Whether the player is on that screen and not on the way elsewhere, such as into a match that has begun by itself. Whoever has something for them
    /// there asks again after each wait.
    /// </summary>
    public static bool IsStayingAt(VtrScenes screen) => GetCurrentVtrScene() == screen && !Finder.FindOrThrow<TransitionMutex>().Transitioning;

    public static VtrScenes GetVtrSceneBySceneName(string sceneName)
    {
        if (sceneName == secondPackOpening)
        {
            return VtrScenes.PackOpening;
        }

        var isForPhones = sceneName.EndsWith(phoneSuffix, StringComparison.Ordinal);
        var scene = EnumUtil.ParseOrDefault<VtrScenes>(isForPhones ? sceneName[..^phoneSuffix.Length] : sceneName);

        return scene switch
        {
            VtrScenes.Landing when DemoMode.Activated => VtrScenes.DemoLanding,
            _ when isForPhones && !hasPhoneScene(scene) => VtrScenes.NONE,
            _ => scene,
        };
    }

    /// <summary>Whether players only pass through there: nothing on the screen leads on, but whoever has led them to it.</summary>
    public static bool IsPassedThrough(VtrScenes scene) =>
        scene is VtrScenes.Curtain or VtrScenes.MatchQueue or VtrScenes.Playmat or VtrScenes.Rewards or VtrScenes.League or VtrScenes.QuestProgression
            or VtrScenes.Cinematic;

    /// <summary>Whether any match can bring players there. What they play it for, such as a campaign, goes on meanwhile.</summary>
    public static bool ComesWithMatches(VtrScenes scene) =>
        scene is VtrScenes.AvatarChoice or VtrScenes.TotemSelect or VtrScenes.MatchQueue or VtrScenes.Playmat or VtrScenes.Curtain or VtrScenes.Rewards
            or VtrScenes.DynamicContentScene;

    /// <summary>The scene that shows a screen to this player, on this device.</summary>
    public static string GetSceneNameForVtrScene(VtrScenes scene) => scene switch
    {
        VtrScenes.Landing when DemoMode.Activated => nameof(VtrScenes.DemoLanding),
        VtrScenes.PackOpening when isOpen(secondPackOpeningFeature) => secondPackOpening,
        _ when isForPhone(scene) => EnumUtil.GetName(scene) + phoneSuffix,
        _ => EnumUtil.GetName(scene),
    };

    /// <summary>The loaded scene that shows a screen; null if none does.</summary>
    public static Scene? GetSceneObjectForVtrScene(VtrScenes scene)
    {
        var name = GetSceneNameForVtrScene(scene);

        foreach (var loaded in Engine.Current.Scenes.All)
        {
            if (loaded.Name == name)
            {
                return loaded;
            }
        }

        return null;
    }

    /// <summary>Leads to a screen that data name, with all that belongs to the way there. Where it is closed the player reads so instead.</summary>
    /// <param name="scene">The screen.</param>
    /// <param name="sceneContext">What to show there: a <see cref="BuyInData.Mode"/> of the home screen, a <see cref="GoToStore.ShopState"/> of the store, a
    /// page of the profile.</param>
    /// <param name="productID">The product of the store or the campaign to show.</param>
    /// <param name="analyticsFromScene">Where the player comes from, for reports; null for the present screen.</param>
    public static Command GetGoToSceneCommand(VtrScenes scene, string? sceneContext = null, string? productID = null, string? analyticsFromScene = null)
    {
        // Data that name nothing that exists lead to the screen all the same.
        var product = Guid.TryParse(productID, out var id) ? id : (Guid?)null;

        // Some players are shown another screen in its place.
        if (Finder.TryFind(out ABTestCohortGroups? groups))
        {
            scene = EnumUtil.ParseOrDefault(groups.GetRedirectScene(EnumUtil.GetName(scene)), scene);
        }

        if (ScreenFeature.IsClosed(scene, sceneContext))
        {
            return ScreenFeature.TellClosed();
        }

        switch (scene)
        {
            case VtrScenes.NONE:
                Log.Error($"Cannot create a command to go to scene {scene}.");
                return new Noop();
            case VtrScenes.CampaignSelect:
                return new GoToCampaignSelect(analyticsFromScene, product is { } campaign ? new CampaignID(campaign) : null);
            case VtrScenes.Landing:
                return new GoToLanding(EnumUtil.ParseOrDefault<BuyInData.Mode>(sceneContext), analyticsFromScene);
            case VtrScenes.Store:
                return new GoToStore(
                    EnumUtil.ParseOrDefault<GoToStore.ShopState>(sceneContext), analyticsFromScene, product is { } offer ? new ArchetypeID(offer) : null);
            case VtrScenes.Profile:
                return new GoToProfile(sceneContext, analyticsFromScene);
            default:
                return new SceneTransition(scene);
        }
    }

    private static bool isForPhone(VtrScenes scene) =>
        madeForPhones.Contains(scene)
        && PlatformUtil.CurrentPlatform == VantrelPlatformUtil.PHONE
        && !(scene == VtrScenes.Playmat && Prefs.Instance.ForceDesktopPlaymatOnPhone);

    private static bool hasPhoneScene(VtrScenes scene) =>
        scene is VtrScenes.DeckBuilder or VtrScenes.Draft or VtrScenes.PackOpening or VtrScenes.Playmat or VtrScenes.Profile;

    private static bool isOpen(string feature) =>
        Finder.TryFind(out FeatureSwitchboard? features) && features.Initialized && features.GetStatus(feature);
}
