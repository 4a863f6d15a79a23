using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.conversations.campaigns;
using vantrel.server.cards.live;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.campaigns;

/// <summary>How far players are in their campaigns.</summary>
internal static class Progress
{
    /// <summary>How the player stands with a place, as clients call it.</summary>
    public const string Available = nameof(Available);
    public const string Unavailable = nameof(Unavailable);
    public const string Complete = nameof(Complete);

    private const string newcomer = "isNewcomer";

    /// <summary>The places that the player is through with.</summary>
    private const string passed = "campaignNodes";

    /// <summary>Those of them that have paid, which they do only once.</summary>
    private const string paid = "paidCampaignNodes";

    /// <summary>The account begins with the campaign that introduces players, on a server that has them do that. All others have it behind them.</summary>
    public static void BeginAtTheBeginning(Account account) => account.SetNote(newcomer, true);

    public static bool IsNewcomer(Account account, LocalServer server) => server.Settings.IntroducesPlayers && account.Note<bool>(newcomer);

    /// <summary>Whether the player is through with the campaign that introduces new ones.</summary>
    public static bool IsIntroduced(Account account, LocalServer server) =>
        statesOf(account, server).All(static state => !state.Campaign.IntroducesPlayers || state.Status == Complete);

    public static MicroCampaignProgress Of(Account account, LocalServer server) =>
        new([.. statesOf(account, server).Select(static state => new MicroCampaignNodeData(state.Node.ID, state.Status))]);

    public static string StatusOf(Account account, LocalServer server, Node node) =>
        statesOf(account, server).First(state => state.Node.ID == node.ID).Status;

    /// <summary>The player is through with places. Call it where this is stored together with what follows from it.</summary>
    /// <returns>What they get for those that are new to them.</returns>
    public static IReadOnlyList<Reward> Pass(Account account, LocalServer server, params IReadOnlyList<Node> nodes)
    {
        var before = statesOf(account, server).Where(static state => state.Status == Complete).Select(static state => state.Node.ID).ToHashSet();
        var news = nodes.Where(node => !before.Contains(node.ID)).ToArray();

        if (news.Length == 0)
        {
            return [];
        }

        account.SetNote(passed, passedBy(account).Union(news.Select(static node => node.ID)));
        var session = server.Registry.Of(account);
        session?.SendOnceStored(Of(account, server));

        if (completedBy(account, server) is { Length: > 0 } completed && completed.Length != account.Read<Guid[]>(CampaignAttributes.Completed)?.Length)
        {
            GameAttribute told = new(CampaignAttributes.Completed, completed);
            account.Write(told);
            session?.SendOnceStored(new AccountPropertiesUpdated(account.ID, [told]));
        }

        // Nobody wants to open a chest for each lamp.
        var alreadyPaid = account.Note<HashSet<Guid>>(paid) ?? [];
        var rewards = news.Where(node => !alreadyPaid.Contains(node.ID)).SelectMany(static node => node.Prizes).ToArray();
        return
        [
            .. rewards.OfType<VantrelCurrencyReward>().GroupBy(static reward => reward.RewardCurrency, static reward => reward.RewardAmount)
                .Select(static sum => new VantrelCurrencyReward(sum.Key, sum.Sum())),
            .. rewards.Where(static reward => reward is not VantrelCurrencyReward),
        ];
    }

    /// <summary>The lamps go out again. What they have brought stays, and doesn't come twice.</summary>
    public static void BeginAnew(Account account, LocalServer server)
    {
        var lamps = server.Content.Get<Campaigns>().All.First(static campaign => campaign.IntroducesPlayers).Nodes.Select(static node => node.ID).ToArray();
        account.SetNote(paid, (account.Note<Guid[]>(paid) ?? []).Union(IsNewcomer(account, server) ? passedBy(account).Intersect(lamps) : lamps));
        account.SetNote(passed, passedBy(account).Except(lamps));
        BeginAtTheBeginning(account);
    }

    /// <summary>The player has come to these places in a situation, without being given anything for them.</summary>
    public static void Begin(Account account, IEnumerable<Node> nodes) => account.SetNote(passed, nodes.Select(static node => node.ID).ToArray());

    private static HashSet<Guid> passedBy(Account account) => account.Note<HashSet<Guid>>(passed) ?? [];

    private static Guid[] completedBy(Account account, LocalServer server) =>
        [.. statesOf(account, server)
            .GroupBy(static state => state.Campaign.ID)
            .Where(static campaign => campaign.All(static state => state.Status == Complete))
            .Select(static campaign => campaign.Key)];

    private static List<(Campaign Campaign, Node Node, string Status)> statesOf(Account account, LocalServer server)
    {
        var (done, isIntroduced) = (passedBy(account), !IsNewcomer(account, server));
        var (states, completed) = (new List<(Campaign, Node, string)>(), new HashSet<string>());
        var owned = Ownership.Of(account, server.Cards);

        foreach (var campaign in server.Content.Get<Campaigns>().All)
        {
            var isOpen = (campaign.After is null || completed.Contains(campaign.After)) && (campaign.Price == 0 || owned.ContainsKey(campaign.ArchetypeID));
            var isThrough = true;

            foreach (var node in campaign.Nodes)
            {
                var isDone = (campaign.IntroducesPlayers && isIntroduced) || done.Contains(node.ID);
                states.Add((campaign, node, isDone ? Complete : isOpen ? Available : Unavailable));
                isOpen &= isDone || campaign.IsOfPuzzles;
                isThrough &= isDone;
            }

            if (isThrough)
            {
                completed.Add(campaign.Name);
            }
        }

        return states;
    }
}
