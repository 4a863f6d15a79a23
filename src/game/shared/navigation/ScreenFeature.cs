using vantrel.campaigns;
using vantrel.cards;
using vantrel.landing;
using vantrel.prompts;
using vrk.core.switchboard;

namespace vantrel.navigation;

/// <summary>
/// Knows by which feature the server opens and closes a screen or a way to play. Whatever leads there asks here, so nobody else has to name one.
/// </summary>
public static class ScreenFeature
{
    private const string campaigns = "campaignfeature";

    /// <summary>Whether players can't go there for now. Until the server has told of its features everything counts as open.</summary>
    /// <inheritdoc cref="Of(VtrScenes, string?)"/>
    public static bool IsClosed(VtrScenes screen, string? sceneContext = null) => isClosed(Of(screen, sceneContext));

    /// <summary>Whether players can't be there for now, with the page on it that is open or would be.</summary>
    public static bool IsClosedAsItIs(VtrScenes screen) =>
        IsClosed(screen, screen == VtrScenes.Profile && Finder.TryFind(out ProfilePage? page) ? page.Open : null);

    /// <summary>Whether no such match can begin for now.</summary>
    public static bool IsClosed(GameModes mode) => isClosed(Of(mode));

    /// <summary>Has the player read it, in place of the way there, in front of the window from which they wanted to go.</summary>
    public static Command TellClosed() => new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt("landing.closed"));

    /// <summary>Null for what is always open.</summary>
    /// <param name="screen">The screen.</param>
    /// <param name="sceneContext">What they want there, as for <see cref="VtrScenesUtil.GetGoToSceneCommand"/>.</param>
    public static string? Of(VtrScenes screen, string? sceneContext = null) => screen switch
    {
        VtrScenes.AdvancedCampaign or VtrScenes.CampaignSelect or VtrScenes.ChapterBattleSelect or VtrScenes.PlayChapterBattle => campaigns,
        VtrScenes.Landing => Of(BuyInData.TranslateToGameMode(EnumUtil.ParseOrDefault(sceneContext, BuyInData.Mode.None))),
        VtrScenes.Profile => sceneContext == "Ranking" ? "leaguefeature" : "profilefeature",
        VtrScenes.Puzzles => Of(GameModes.Puzzle),
        VtrScenes.Store => "storefeature",
        VtrScenes.TournamentSelect => Of(GameModes.Event),
        _ => null,
    };

    /// <inheritdoc cref="Of(VtrScenes, string?)"/>
    public static string? Of(GameModes mode) => mode switch
    {
        GameModes.Campaign or GameModes.ChapterBattle or GameModes.Story => campaigns,
        GameModes.Casual => "unrankedmatchfeature",
        GameModes.Challenge => "socialfeature",
        GameModes.Crucible => "cruciblefeature",
        GameModes.Draft => "draftfeature",
        GameModes.Event => "tournamentsv2",
        GameModes.Forge => "forgefeature",
        GameModes.Gauntlet => "gauntletfeature",
        GameModes.Puzzle => "puzzlefeature",
        GameModes.Ranked or GameModes.Expedition => "rankedmatchfeature",
        _ => null,
    };

    /// <summary>The introduction goes on, since new players have nothing else.</summary>
    private static bool isClosed(string? feature) =>
        feature is not null && Finder.TryFind(out FeatureSwitchboard? features) && features.Initialized && !features.GetStatus(feature)
        && !(feature == campaigns && Finder.TryFind(out AdvancedCampaignProvider? provider) && provider.InTutorial);
}
