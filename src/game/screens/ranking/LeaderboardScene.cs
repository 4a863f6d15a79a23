using vantrel.leagues;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.ranking;

/// <summary>Has what the boards show. Each visit asks for it anew.</summary>
public sealed class LeaderboardScene : Component
{
    /// <summary>Where each visit begins.</summary>
    [Authored]
    private VantrelLeagues defaultTab;

    private LoadLeaderboardData? leaderboardData;
    private LeaderboardSceneData shown = new();

    /// <summary>Everybody on the ladder that the player looks at, or only friends; null as long as nobody knows.</summary>
    public List<DataComposition>? GetCurrentLeaderboard() =>
        (shown.FriendMode ? leaderboardData?.FriendLeaderboards : leaderboardData?.RankingLeaderboards)?.GetValueOrDefault(shown.Tab);

    /// <summary>The rank is known before the place.</summary>
    public DataComposition GetUserRankComposition() =>
        leaderboardData?.UserRank.GetValueOrDefault(shown.Tab) ?? LoadLeaderboardData.StandingOf(AccountProvider.Find().Account, shown.Tab, null);

    public DataComposition? GetCurrentLeagueDates() => leaderboardData?.LeagueDates;

    public void SetLeaderboardData(LoadLeaderboardData data)
    {
        leaderboardData = data;
        show();
    }

    public void SetTab(VantrelLeagues tab) => shown.Tab = tab;

    public void SetFriendsOnly(bool only) => shown.FriendMode = only;

    protected override void OnCreated() => show();

    protected override void OnEnabled() => CommandUtil.Execute(new GoToLeaderboards().WithSpinner(VantrelModalScope.Session));

    private void show()
    {
        shown = new LeaderboardSceneData { Tab = defaultTab == VantrelLeagues.Expedition && !Leaderboards.HasExpedition ? VantrelLeagues.Constructed : defaultTab };
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(shown);
    }
}
