using vantrel.leagues;
using vrk.core.switchboard;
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
    private FeatureSwitchboard features = null!;

    /// <summary>The server can close a ladder while the player looks at it.</summary>
    protected override ulong version => base.version + features.Version;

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

    protected override void start() => (scene, features) = (Finder.FindOrThrow<LeaderboardScene>(), Finder.FindOrThrow<FeatureSwitchboard>());

    protected override void dirtyUpdate()
    {
        if (Model!.Tab == VantrelLeagues.Expedition && !Leaderboards.HasExpedition)
        {
            scene.SetTab(Leaderboards.OfNextMatch);
        }

        for (var i = 0; i < tabs.Length; i++)
        {
            toggles[i].Object.SetActive(tabs[i] != VantrelLeagues.Expedition || Leaderboards.HasExpedition);
            toggles[i].IsOn |= tabs[i] == Model.Tab;
        }
    }
}
