using System.Collections;
using vantrel.campaigns.messages;
using vantrel.campaigns.nodes;
using vantrel.cards.archetypes;
using vantrel.match;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.archetypes;
using vrk.core.attribution;
using vrk.core.data;
using vrk.core.match;
using vrk.core.serverData;

namespace vantrel.campaigns;

/// <summary>
/// Knows all campaigns and how far the player is in each, above all in the one that introduces them to the game. Who the opponents are is
/// told to everybody alike, and then how this player stands with them: the sign-in waits for both.
/// </summary>
[LoadedAtSignIn]
public sealed class AdvancedCampaignProvider : MapProvider<CampaignID, DataComposition>, IAsyncData
{
    /// <summary>The campaign that introduces new players.</summary>
    public static readonly CampaignID OnboardingCampaignID = new("b603255c-c42a-4995-abd9-0d6f75abc1ec");

    /// <summary>A campaign beside all others: it never counts as begun.</summary>
    public static readonly CampaignID StrangerGameCampaignID = new("0a9917fc-70e7-4a59-9310-ee7c627b62bd");

    /// <summary>A game that shows what the game is like. It goes by its own script.</summary>
    public static readonly SolitaireID SizzleGameID = new("9d822642-bc8c-4aac-8870-15a6b919edc5");

    /// <summary>What the server has said, in its order, until the cards and the player's own lists are there to understand it.</summary>
    private readonly Queue<VRKEvent> news = [];

    private readonly ServerFeed feed;
    private SessionProvider session = null!;
    private StepTask? reading;
    private bool knowsOpponents;

    /// <summary>
    /// The opponents that the server has told and that nobody sees yet. They come together with how far the player is, or whoever was through the
    /// introduction would be back in it for a moment.
    /// </summary>
    private MicroCampaignStatus? told;

    /// <summary>Null as long as nobody knows.</summary>
    private bool? wasIntroduced;

    public AdvancedCampaignProvider() => feed = new ServerFeed(() => session.Write(new MicroCampaignGetStaticData()), forget);

    public bool IntroCampaignComplete
    {
        get
        {
            if (!Initialized)
            {
                return false;
            }

            if (nodesOf(OnboardingCampaignID) is { } nodes)
            {
                return nodes.IsComplete;
            }

            Log.Error("No campaign data for OnboardingCampaignID!");
            return false;
        }
    }

    /// <summary>Whether the player is still being introduced, or nobody knows yet.</summary>
    public bool InTutorial => !IntroCampaignComplete;

    /// <summary>Whether the running match introduces the player.</summary>
    public bool InTutorialMatch => isMatchOf(OnboardingCampaignID);

    public bool InStrangerGame => isMatchOf(StrangerGameCampaignID);

    /// <summary>Those that players choose from. One is for the visitors of a demonstration alone.</summary>
    public IEnumerable<DataComposition> Offered =>
        All.Where(static campaign => campaign.Key != DemoCampaignUtils.DemoCampaignID).Select(static campaign => campaign.Value);

    /// <summary>Whether there is a campaign that the player hasn't seen yet. It is told once they have been introduced.</summary>
    public bool HaveNewCampaignAvailable { get; set; }

    public bool HaveCampaignInProgress { get; private set; }

    public bool FirstTutorialNodeIncomplete =>
        nodesOf(OnboardingCampaignID) is { } nodes && nodes.GetFirstAvailableChapterIndex() == 0
        && nodes.GetNodesForChapter(0)![0].GetOne<IsCompleteData>() is { IsComplete: false };

    /// <summary>The one to which a match belongs; null for none.</summary>
    public CampaignID? CampaignForSolitaireID(SolitaireID game) =>
        All.FirstOrDefault(campaign => campaign.Value.GetOne<AdvancedCampaignNodeData>().AllNodes.Any(node => node.GetOne<NodeData>().SolitaireID == game)).Key;

    public bool CampaignCompleted(CampaignID campaign) =>
        writableAll.TryGetValue(campaign, out var known) && known.TryGetOne<AdvancedCampaignProgressData>()?.Status == CampaignProgressStatus.Completed;

    /// <summary>What has to be completed before a campaign or a collection of puzzles. Null if nothing has to, or it is already, or nobody knows it.</summary>
    public DataComposition? FindBefore(CampaignData campaign) =>
        Initialized && campaign.PrerequisiteCampaignID is { } id && All.TryGetValue(id, out var before) && !CampaignCompleted(id) ? before : null;

    /// <summary>Where in the introduction a match is, by its chapter and its place there; null for all others.</summary>
    public (int Chapter, int Node)? FindInIntroduction(SolitaireID? game) =>
        game is not null
            && nodesOf(OnboardingCampaignID) is { } nodes
            && nodes.AllNodes.FirstOrDefault(node => node.GetOne<NodeData>().SolitaireID == game) is { } found
            ? (nodes.GetChapterForNode(found), found.GetOne<NodeData>().NodeIndex)
            : null;

    public void Request() => feed.Request();

    protected override void OnStarted()
    {
        session = Finder.FindOrThrow<SessionProvider>();
        session.AddListener<MicroCampaignStatus>(keep);
        session.AddListener<MicroCampaignProgress>(keep);
        session.AddListener<AccountPropertiesUpdated>(keepIfCompleted);
        feed.Connect(session);
    }

    protected override void OnDestroyed() => feed.Disconnect();

    private AdvancedCampaignNodeData? nodesOf(CampaignID campaign) =>
        writableAll.TryGetValue(campaign, out var known) ? known.TryGetOne<AdvancedCampaignNodeData>() : null;

    private bool isMatchOf(CampaignID campaign) =>
        Initialized && Finder.TryFind(out ICurrentMatch? match) && match.SolitaireID is { } game && CampaignForSolitaireID(game) == campaign;

    private void keepIfCompleted(AccountPropertiesUpdated message)
    {
        if (message.Attributes.GetAttribute(VantrelAttributes.CompletedMicroCampaigns).Value is not null)
        {
            keep(message);
        }
    }

    private void keep(VRKEvent message)
    {
        news.Enqueue(message);

        if (reading is not { IsEnded: false })
        {
            reading = StartTask(read());
        }
    }

    private IEnumerator read()
    {
        var (archetypes, cloud) = (Finder.FindOrThrow<Archetypes>(), Finder.FindOrThrow<VtrCloudPrefsProvider>());

        while (!archetypes.Initialized || !cloud.Initialized)
        {
            yield return null;
        }

        if (writableAll.Count == 0)
        {
            fill(archetypes);
        }

        while (news.TryDequeue(out var message))
        {
            if (message is MicroCampaignStatus opponents)
            {
                take(opponents);
            }
            else if (message is MicroCampaignProgress progress)
            {
                take(progress.Nodes);
            }
            else
            {
                // It says nothing of the single opponents, for which the sign-in waits.
                compare();
                markDirty();
            }
        }
    }

    private void fill(Archetypes archetypes)
    {
        var campaigns = new Dictionary<CampaignID, DataComposition>();

        foreach (var archetype in archetypes.GetArchetypesWithAttributes(VantrelAttributes.MicroCampaignParent))
        {
            if (archetype.TryGetOne<CampaignData>() is not { IsPuzzleCampaign: false, IsPremium: false } campaign)
            {
                continue;
            }

            if (campaign.CampaignID is not { } id)
            {
                Log.Error("Encountered campaign archetype with an invalid campaign id.");
            }
            else if (!campaigns.TryAdd(id, campaign!))
            {
                Log.Error($"Encountered duplicate campaign archetypes with id {id}.");
            }
            else if (campaign.TryGetOne(out AdvancedCampaignNodeData? old))
            {
                // Cards outlive a session, and with them what the last player was told.
                old.Clear();
            }
            else
            {
                campaign.Add(new AdvancedCampaignNodeData());
            }
        }

        writableAll.Set(campaigns);
    }

    private void take(MicroCampaignStatus opponents)
    {
        told = opponents;

        if (opponents.Nodes is [{ Status.Length: > 0 }, ..])
        {
            take([]);
        }
        else
        {
            session.WriteSimpleMessage("MicroCampaignGetProgress");
        }
    }

    private void put(MicroCampaignStatus opponents)
    {
        if (knowsOpponents)
        {
            // The content has changed: there may be other campaigns too.
            fill(Archetypes.Find());
        }

        foreach (var node in opponents.Nodes)
        {
            var parent = node?.Attributes.GetAttribute(VantrelAttributes.OverrideMicroCampaignParent).Value
                ?? node?.Attributes.GetAttribute(VantrelAttributes.MicroCampaignParent).Value;

            if (parent is null)
            {
                Log.Error("Encountered node with no parent campaign id when processing campaign data from server.");
            }
            else if (nodesOf(parent) is { } nodes)
            {
                nodes.RemoveMatchingNode(node!);
                nodes.AddNode(node);
            }
        }

        knowsOpponents = true;
    }

    private void take(MicroCampaignNodeData[] progress)
    {
        if (told is not null)
        {
            put(told);
            told = null;
            feed.Finish();
        }

        var nodes = writableAll.SelectMany(static campaign => campaign.Value.GetOne<AdvancedCampaignNodeData>().AllNodes)
            .Select(static node => node.GetOne<NodeData>())
            .ToLookup(static node => node.Node);

        foreach (var node in progress)
        {
            if (node.CampaignID is not null)
            {
                nodes[node.CampaignID].LastOrDefault()?.SetStatusAndUpdateComponents(AdvancedCampaignNodeData.ReadStatus(node.Status));
            }
        }

        compare();

        if (knowsOpponents && !Initialized)
        {
            Initialized = true;

            if (nodesOf(OnboardingCampaignID) is not { ChapterCount: > 0 })
            {
                Log.Error($"Campaign data for {OnboardingCampaignID} not present for account {AccountProvider.Find().Account.AccountID}");
            }
        }

        countIfIntroduced();
        markDirty();
    }

    /// <summary>Has it counted when the player comes to the end of the introduction. Whoever was there before has been counted.</summary>
    private void countIfIntroduced()
    {
        var isIntroduced = nodesOf(OnboardingCampaignID) is { IsComplete: true };

        if (wasIntroduced == false && isIntroduced && Finder.TryFind(out IInstallAttribution? service))
        {
            service.Send("campaign_complete", new Dictionary<string, string> { ["type"] = "intro" });
        }

        wasIntroduced = Initialized ? isIntroduced : null;
    }

    /// <summary>Finds out what the player is through with, and what is new to them.</summary>
    private void compare()
    {
        var completed = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.CompletedMicroCampaigns).Value ?? [];
        var seen = Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenCampaigns;
        var isIntroduced = false;
        HaveNewCampaignAvailable = HaveCampaignInProgress = false;

        foreach (var (id, campaign) in writableAll)
        {
            var status = statusOf(campaign.GetOne<AdvancedCampaignNodeData>(), completed.Contains(id));
            (campaign.TryGetOne<AdvancedCampaignProgressData>() ?? campaign.Add(new AdvancedCampaignProgressData())).Status = status;
            (campaign.TryGetOne<AdvancedCampaignAnimateCompletionData>() ?? campaign.Add(new AdvancedCampaignAnimateCompletionData(id)))
                .SceneForceTransition = VtrScenes.NONE;

            var isOffered = id != DemoCampaignUtils.DemoCampaignID;
            HaveCampaignInProgress |= status == CampaignProgressStatus.InProgress && id != StrangerGameCampaignID && isOffered;
            isIntroduced |= status == CampaignProgressStatus.Completed && id == OnboardingCampaignID;
            HaveNewCampaignAvailable |= isIntroduced && !seen.Contains(id) && isOffered;
        }
    }

    private static CampaignProgressStatus statusOf(AdvancedCampaignNodeData nodes, bool isCompleted)
    {
        var isThrough = nodes.GetCompletedChapterCount() == nodes.ChapterCount;
        return nodes.ChapterCount == 0 || (!isThrough && nodes.GetFirstAvailableNode() is null) ? CampaignProgressStatus.Unstarted
            : isThrough || isCompleted ? CampaignProgressStatus.Completed
            : CampaignProgressStatus.InProgress;
    }

    /// <summary>The next to sign in may be somebody else.</summary>
    private void forget()
    {
        reading?.Stop();
        told = null;
        news.Clear();
        writableAll.Clear();
        wasIntroduced = null;
        HaveNewCampaignAvailable = HaveCampaignInProgress = knowsOpponents = Initialized = false;
    }
}
