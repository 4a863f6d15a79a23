/*
 * Fetches the top of each board, the player's own places, the friends' attributes and the season's
 * dates, and turns them into rows and standings for each ladder. The four requests run side by
 * side; community ranks are asked for afterwards, because that request needs the account
 * identifiers in the answers. Then self, friends and communityRanks are filled, which list and row
 * read, so no row may be built earlier. If one of the four answers is missing, Status is set and
 * the dictionaries stay empty. StandingOf uses none of this state, so LeaderboardScene can call it
 * before there is an answer.
 */
using System.Collections;
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.community;
using vantrel.leagues;
using vantrel.leagues.messages;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.errors;
using vrk.core.leaderboards;
using vrk.core.switchboard;

namespace vantrel.ranking;

/// <summary>Asks for all that the boards show. It ends with the session, or when an answer is ten seconds late; then nothing of it counts.</summary>
public sealed class LoadLeaderboardData : Command, IFailable
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    /// <summary>Of each board.</summary>
    private const int count = 100;

    /// <summary>
    /// As a place it sorts behind the real ones; as a score it stands at the top, where a ladder
    /// has no Master tier to take one from.
    /// </summary>
    private const int unknown = int.MaxValue;

    /// <summary>The server's mark in the place of a number.</summary>
    private const string employee = "?";

    /// <summary>
    /// Needs an entry for each ladder in Leaderboards.All, since number looks it up by index and a
    /// missing key throws.
    /// </summary>
    private static readonly Dictionary<VantrelLeagues, (AttributeDefinition<int?> Score, AttributeDefinition<int?> Place)> attributes = new()
    {
        [VantrelLeagues.Draft] = (VantrelAttributes.DraftLeagueScore, VantrelAttributes.DraftFriendMasterIndex),
        [VantrelLeagues.Constructed] = (VantrelAttributes.ConstructedLeagueScore, VantrelAttributes.ConstructedFriendMasterIndex),
        [VantrelLeagues.Expedition] = (VantrelAttributes.ExpeditionLeagueScore, VantrelAttributes.ExpeditionFriendMasterIndex),
    };

    private AccountID self = null!;
    /// <summary>
    /// May hold the player too, so row compares with self before it marks a friend.
    /// </summary>
    private HashSet<AccountID> friends = [];
    /// <summary>
    /// Keyed by the identifier's text, so look-ups go through $"{id}". Whoever is missing gets the
    /// enum's default value.
    /// </summary>
    private Dictionary<string, CommunityRank> communityRanks = [];

    /// <summary>Who is ahead on each ladder.</summary>
    public Dictionary<VantrelLeagues, List<DataComposition>> RankingLeaderboards { get; } = [];

    /// <summary>The same for the player and their friends alone.</summary>
    public Dictionary<VantrelLeagues, List<DataComposition>> FriendLeaderboards { get; } = [];

    /// <summary>How the player stands.</summary>
    public Dictionary<VantrelLeagues, DataComposition> UserRank { get; } = [];

    public DataComposition LeagueDates { get; private set; } = new();

    /// <summary>
    /// Written only when an answer is missing; success leaves the default.
    /// </summary>
    public ErrorInfo Status { get; private set; }

    /// <summary>How the player stands on a ladder.</summary>
    /// <param name="entry">Null if they have no place, or nobody knows it yet.</param>
    public static DataComposition StandingOf(
        AccountComponent account, VantrelLeagues league, LeaderBoardEntry? entry, CommunityRank communityRank = CommunityRank.Unranked)
    {
        // Only a rank above zero gives a text. With Rank -1 the text is empty even if DisplayRank
        // holds something.
        var data = LeagueStatusDataFactory.Get(
            LeagueProvider.Find().GetInfo(league),
            league,
            new LeaderboardRankData(entry is { Rank: > 0 } ? entry.DisplayRank ?? "" : ""),
            new CommunityRankData(communityRank, 0),
            new LeaderboardPlayerData(isSelf: true, isFriend: false));
        data.GetOne<BasicName>().SetName(account.GetAttribute(VantrelAttributes.ScreenName).Value);
        return data;
    }

    protected override IEnumerator execute()
    {
        var (session, boards, account) = (SessionProvider.Find(), Leaderboards.Open, AccountProvider.Find().Account);
        var rankings = new WriteToSessionAndAwaitResponse<LeaderBoardRankings>(session, new GetLeaderBoardRankings { BoardNames = boards, Count = count });
        // Only an answer with a key for each board asked for is accepted; one without entries is
        // not.
        var own = new WriteToSessionAndAwaitResponse<LeaderBoardUserRank>(
            session, new VantrelGetUsersRank { BoardNames = boards }, answer => boards.TrueForAll(board => answer.Entries?.ContainsKey(board) == true));
        var ofFriends = new WriteToSessionAndAwaitResponse<VantrelFriendAttributes>(
            session, SessionProvider.GenerateSimpleMessage("VantrelRequestFriendAttributes"));
        var season = new GetLeagueDates();
        // The ten seconds are for all four together, not for each in turn.
        yield return new ExecuteParallel(rankings, own, ofFriends, season).InterruptAfter(patience);

        // Whatever was interrupted has no response, so this check covers late and empty answers
        // alike. It comes before anything is written, so that no half-filled boards remain.
        if (rankings.Response?.Entries is not { } entries
            || own.Response?.Entries is not { } places
            || ofFriends.Response is not { } answer
            || season.LeagueDates is null)
        {
            Status = CoreErrors.UNEXPECTED_EXCEPTION;
            yield break;
        }

        self = account.AccountID;
        friends = [.. answer.FriendAttributes.Select(static one => one.AccountID!)];
        // Somebody on two boards who is also a friend comes up three times here, and is asked for
        // once.
        var community = new RequestCommunityRankBatch(entries.Values.SelectMany(static list => list)
            .Select(static one => one.AccountID!)
            .Concat(friends)
            .Distinct());
        // Its own limit of five seconds comes on top of the ten above.
        yield return community;
        communityRanks = community.ResponseRanks ?? [];
        // LeagueProvider gets the dates too, because LeaderboardRankRewardDisplay reads the season
        // and its prizes there.
        LeagueDates = LeagueProvider.Find().LeagueDates = season.LeagueDates;

        foreach (var (league, board) in Leaderboards.All)
        {
            // A board that isn't in the answer becomes an empty list, not a missing key:
            // LeaderboardRenderer takes null for not known yet, and an empty list for nobody
            // there.
            RankingLeaderboards[league] = [.. list(entries.GetValueOrDefault(board, []), league)];
            FriendLeaderboards[league] = number(answer.FriendAttributes, league);
            UserRank[league] = StandingOf(account, league, places.GetValueOrDefault(board), communityRanks.GetValueOrDefault($"{self}"));
        }
    }

    /// <summary>Whoever has no rank stands last.</summary>
    private IEnumerable<DataComposition> list(LeaderBoardEntry[] entries, VantrelLeagues league)
    {
        var hidesEmployees = Finder.FindOrThrow<FeatureSwitchboard>().GetStatus("hidenonbountyemployeesfromleaderboard");
        // Ranks 2, -1 and 1 come out as 1, 2, -1. The sorting is stable, so equal ranks keep the
        // server's order. The player's own row stays even when it has the employee mark and such
        // rows are hidden.
        return entries
            .OrderBy(static entry => entry.Rank < 0 ? unknown : entry.Rank)
            .Where(entry => !hidesEmployees || entry.DisplayRank != employee || entry.AccountID == self)
            .Select(entry => row(entry.AccountID!, entry.Username ?? "", league, (float)entry.Score, entry.DisplayRank ?? ""));
    }

    /// <summary>The server doesn't rank friends among themselves. Those in the highest league have a place there, which counts first.</summary>
    private List<DataComposition> number(List<FriendAttributes> all, VantrelLeagues league)
    {
        var (score, place) = attributes[league];
        var rows = new List<DataComposition>();
        var next = 1;

        foreach (var one in all.OrderBy(one => one.Attributes.GetAttribute(place).Value ?? unknown).ThenByDescending(scoreOf))
        {
            // The counter moves only in the last case, so bounties and negative scores leave no
            // gap: a bounty, then 900, 700 and -1 give the crown, 1, 2 and an empty text. Equal
            // scores still get different numbers.
            var rank = one.Attributes.GetAttribute(VantrelAttributes.HasBounty).Value is not null ? LeaderboardRankData.Bounty
                : scoreOf(one) < 0 ? ""
                : next++.ToString(CultureInfo.InvariantCulture);
            rows.Add(row(one.AccountID!, one.Attributes.GetAttribute(VantrelAttributes.ScreenName).Value ?? "", league, scoreOf(one), rank));
        }

        return rows;

        // Who has no score is one of the best.
        float scoreOf(FriendAttributes one) => one.Attributes.GetAttribute(score).Value
            ?? LeagueProvider.Find().GetTiers(league).Tiers.FirstOrDefault(static tier => tier.League == League.Master)?.Score ?? unknown;
    }

    /// <summary>
    /// Reads communityRanks, friends and self, so execute must have set them. Both scores are the
    /// same because a row shows a standing, not a change.
    /// </summary>
    private DataComposition row(AccountID id, string name, VantrelLeagues league, float score, string rank) => new(
        new BasicName(name),
        new LeagueStatusData(LeagueProvider.Find().GetTiers(league).TierForScore(score), new LeagueInfo { NewScore = score, PreviousScore = score }, league),
        new LeagueModeData(league),
        new LeaderboardRankData(rank),
        new CommunityRankData(communityRanks.GetValueOrDefault($"{id}"), 0),
        new LeaderboardPlayerData(id == self, friends.Contains(id) && id != self));
}
