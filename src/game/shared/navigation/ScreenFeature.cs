using vantrel.landing;
using vantrel.prompts;
using vrk.core.switchboard;

namespace vantrel.navigation;

/// <summary>
/// Knows by which feature the server opens and closes a screen. Buttons that follow theirs are gone or grey meanwhile; links in news and other data aren't.
/// </summary>
public static class ScreenFeature
{
    /// <summary>Whether players can't go there for now. Until the server has told of its features everything counts as open.</summary>
    /// <param name="screen">The screen.</param>
    /// <param name="sceneContext">What they want there, as for <see cref="VtrScenesUtil.GetGoToSceneCommand"/>.</param>
    public static bool IsClosed(VtrScenes screen, string? sceneContext = null) =>
        featureOf(screen, sceneContext) is { } feature
        && Finder.TryFind(out FeatureSwitchboard? features) && features.Initialized && !features.GetStatus(feature);

    /// <summary>Has the player read it, in place of the way there, in front of the window from which they wanted to go.</summary>
    public static Command TellClosed() => new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt("landing.closed"));

    /// <summary>Null for what is always open.</summary>
    private static string? featureOf(VtrScenes screen, string? sceneContext) => screen switch
    {
        VtrScenes.CampaignSelect => "campaignfeature",
        VtrScenes.Landing => EnumUtil.ParseOrDefault<BuyInData.Mode>(sceneContext) switch
        {
            BuyInData.Mode.Gauntlet => "gauntletfeature",
            BuyInData.Mode.Forge => "forgefeature",
            BuyInData.Mode.Crucible => "cruciblefeature",
            BuyInData.Mode.Draft => "draftfeature",
            _ => null,
        },
        VtrScenes.Profile => sceneContext == "Ranking" ? "leaguefeature" : "profilefeature",
        VtrScenes.Puzzles => "puzzlefeature",
        VtrScenes.Store => "storefeature",
        VtrScenes.TournamentSelect => "tournamentsv2",
        _ => null,
    };
}
