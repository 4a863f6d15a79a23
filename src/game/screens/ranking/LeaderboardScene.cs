using vantrel.leagues;
using vantrel.quests;
using vrk.core.account;

namespace vantrel.ranking;

/// <summary>Has what the boards show. Each visit and each day ask for it anew; the player can look around meanwhile.</summary>
public sealed class LeaderboardScene : Component
{
    private readonly LeaderboardSceneData shown = new();

    private LoadLeaderboardData? leaderboardData;

    /// <summary>Whether there may still be an answer.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>Everybody on the ladder that the player looks at, or only friends; null as long as nobody knows.</summary>
    public List<DataComposition>? GetCurrentLeaderboard() =>
        (shown.FriendMode ? leaderboardData?.FriendLeaderboards : leaderboardData?.RankingLeaderboards)?.GetValueOrDefault(shown.Tab);

    /// <summary>The rank is known before the place.</summary>
    public DataComposition GetUserRankComposition() =>
        leaderboardData?.UserRank.GetValueOrDefault(shown.Tab) ?? LoadLeaderboardData.StandingOf(AccountProvider.Find().Account, shown.Tab, null);

    public DataComposition? GetCurrentLeagueDates() => leaderboardData?.LeagueDates;

    /// <param name="data">Null if it couldn't be had: then the boards stay as they are.</param>
    public void SetLeaderboardData(LoadLeaderboardData? data)
    {
        leaderboardData = data ?? leaderboardData;
        IsLoading = false;
        shown.Refresh();
    }

    public void SetTab(VantrelLeagues tab)
    {
        tryAgain();
        shown.Tab = tab;
    }

    public void SetFriendsOnly(bool only)
    {
        tryAgain();
        shown.FriendMode = only;
    }

    protected override void OnCreated()
    {
        // The home screen shows the player's place there, too.
        shown.Tab = Leaderboards.OfNextMatch;
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(shown);
    }

    protected override void OnEnabled()
    {
        SessionProvider.Find().AddListener<NewDay>(load);
        load();
    }

    protected override void OnDisabled()
    {
        if (Finder.TryFind(out SessionProvider? session))
        {
            session.RemoveListener<NewDay>(load);
        }
    }

    /// <summary>Whoever chooses another board wants to see it.</summary>
    private void tryAgain()
    {
        if (leaderboardData is null && !IsLoading)
        {
            load();
        }
    }

    private void load()
    {
        IsLoading = true;
        CommandUtil.Execute(new GoToLeaderboards());
    }
}
