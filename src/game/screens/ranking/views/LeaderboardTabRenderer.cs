using vantrel.leagues;
using vrk.engine.ui;

namespace vantrel.ranking.views;

/// <summary>Lets the player choose a ladder, and whether they want to see only friends.</summary>
public sealed class LeaderboardTabRenderer : VersionedSubscriber<LeaderboardSceneData>
{
    /// <summary>Those of the ladders in <see cref="tabs"/>.</summary>
    [Authored]
    private Toggle[] toggles = [];

    [Authored]
    private VantrelLeagues[] tabs = [];

    [Authored]
    private Toggle friends = null!;

    private LeaderboardScene scene = null!;

    public void Event_Chosen()
    {
        if (Model is not null && Array.FindIndex(toggles, static toggle => toggle.IsOn) is >= 0 and var chosen && tabs[chosen] != Model.Tab)
        {
            scene.SetTab(tabs[chosen]);
        }

        if (Model is not null && friends.IsOn != Model.FriendMode)
        {
            scene.SetFriendsOnly(friends.IsOn);
        }
    }

    protected override void start() => scene = Finder.FindOrThrow<LeaderboardScene>();

    protected override void dirtyUpdate()
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            toggles[i].Object.SetActive(tabs[i] != VantrelLeagues.Expedition || Leaderboards.HasExpedition);
            toggles[i].IsOn |= tabs[i] == Model!.Tab;
        }
    }
}
