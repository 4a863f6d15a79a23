namespace vantrel.navigation;

/// <summary>
/// Knows by which screens the player has come to the present one, and leads back to the last of them. Home is where each way begins. A service of the
/// scene.
/// </summary>
public sealed class WayBack : Component
{
    /// <summary>With what leads there again; null from that if nothing can any more. The last one is the present one, if players can come back to it.</summary>
    private readonly List<(VtrScenes Screen, Func<Command?> Return)> screens = [];

    public static WayBack Find() => Finder.FindOrThrow<WayBack>();

    /// <summary>If the present screen may be left.</summary>
    public void Go() => CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(FindWay()));

    /// <summary>What leads there, for those who go at once.</summary>
    public Command FindWay()
    {
        for (var i = screens.Count - 1; i >= 0; i--)
        {
            if (screens[i].Screen != VtrScenesUtil.GetCurrentVtrScene() && screens[i].Return() is { } way)
            {
                return way;
            }
        }

        return new GoToLanding();
    }

    /// <summary>The player has just gone from a screen that shows what they are in, such as a deck, and knows nothing of it once it was left.</summary>
    /// <param name="screen">That one.</param>
    /// <param name="way">Leads back into it; null from that if there is no such thing any more.</param>
    public void Remember(VtrScenes screen, Func<Command?> way)
    {
        if (screens is [.., var last] && last.Screen == VtrScenesUtil.GetCurrentVtrScene())
        {
            screens.Insert(screens.Count - 1, (screen, way));
        }
    }

    protected override void OnEnabled() => Engine.Current.Scenes.CurrentChanged += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.CurrentChanged -= follow;

    /// <summary>Whether the screen shows the same whoever comes there, from wherever.</summary>
    private static bool isForItself(VtrScenes screen) => screen is VtrScenes.CampaignSelect or VtrScenes.ChapterBattleSelect or VtrScenes.Collection
        or VtrScenes.DeckBuilderDeckSelect or VtrScenes.Profile or VtrScenes.Puzzles or VtrScenes.Store or VtrScenes.TournamentSelect;

    private void follow(Scene before, Scene now)
    {
        var screen = VtrScenesUtil.GetVtrSceneBySceneName(now.Name);

        if (screen == VtrScenes.Landing)
        {
            screens.Clear();

            // A match or the end of their session may have taken others from what they were doing.
            if (VtrScenesUtil.GetVtrSceneBySceneName(before.Name) is var last && last != VtrScenes.Login && !VtrScenesUtil.IsPassedThrough(last))
            {
                KeepChoices.Forget();
            }
        }
        else if (screens.FindIndex(one => one.Screen == screen) is >= 0 and var at)
        {
            // Whoever comes to it again has turned back. What they are in is remembered each time that they go.
            var end = isForItself(screen) ? at + 1 : at;
            screens.RemoveRange(end, screens.Count - end);
        }
        else if (isForItself(screen))
        {
            screens.Add((screen, () => ScreenFeature.IsClosedAsItIs(screen) ? null : new SceneTransition(screen)));
        }
    }
}
