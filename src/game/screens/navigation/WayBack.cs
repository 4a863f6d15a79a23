using System.Collections;

namespace vantrel.navigation;

/// <summary>
/// Knows by which screens the player has come to the present one, and leads back to the last of them. Home is where each way begins. A service of the
/// scene.
/// </summary>
public sealed class WayBack : Component
{
    /// <summary>The last one is the present one, if players can come back to it.</summary>
    private readonly List<VtrScenes> screens = [];

    /// <summary>Whether the player is just being led back. Then screens are as they were left.</summary>
    public bool IsLeading { get; private set; }

    public static WayBack Find() => Finder.FindOrThrow<WayBack>();

    /// <summary>If the present screen may be left.</summary>
    public void Go() => CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(lead().AsCommand()));

    protected override void OnEnabled() => Engine.Current.Scenes.CurrentChanged += follow;

    protected override void OnDisabled() => Engine.Current.Scenes.CurrentChanged -= follow;

    /// <summary>All others show something that players are in, such as a deck or a run, and know nothing of it once they were left.</summary>
    private static bool isForItself(VtrScenes screen) => screen is VtrScenes.CampaignSelect or VtrScenes.ChapterBattleSelect or VtrScenes.Collection
        or VtrScenes.DeckBuilderDeckSelect or VtrScenes.Profile or VtrScenes.Puzzles or VtrScenes.Store or VtrScenes.TournamentSelect;

    private IEnumerator lead()
    {
        var last = screens.FindLast(static screen => screen != VtrScenesUtil.GetCurrentVtrScene());
        IsLeading = true;

        try
        {
            yield return last == VtrScenes.NONE ? new GoToLanding() : new SceneTransition(last);
        }
        finally
        {
            IsLeading = false;
        }
    }

    private void follow(Scene before, Scene now)
    {
        var screen = VtrScenesUtil.GetVtrSceneBySceneName(now.Name);

        if (screen == VtrScenes.Landing)
        {
            screens.Clear();
        }
        else if (isForItself(screen))
        {
            // Whoever comes to it again has turned back.
            var at = screens.IndexOf(screen);
            screens.RemoveRange(at < 0 ? screens.Count : at, at < 0 ? 0 : screens.Count - at);
            screens.Add(screen);
        }
    }
}
