/*
 * Checks what new players go through: the introductory campaign, the lines said to them once, and
 * the order of a campaign's chapters. Some tests use a whole signed-in game, while
 * NextPlayer_BeginsAnew adds the services by hand, so that it can send each server message at a
 * chosen moment. Progress comes as messages and needs some frames before the providers show it.
 * id() and make() supply campaign nodes with readable numbers.
 */
using vantrel.campaigns;
using vantrel.campaigns.messages;
using vantrel.campaigns.nodes;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.preferences;
using vantrel.tutorial;
using vantrel.tutorial.messages;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.attributes;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.tests.campaigns;

public sealed class CampaignsTests
{
    /// <summary>
    /// The campaign that decides whether a player is in the tutorial. Nodes from make() name it as
    /// their parent.
    /// </summary>
    private static readonly CampaignID introduction = AdvancedCampaignProvider.OnboardingCampaignID;

    [Fact]
    public void NewPlayer_IsIntroduced_OnceAllTheirMatchesAreWon()
    {
        using var game = new SignedInGame("new-player", server: new() { IntroducesPlayers = true });
        var campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();
        var nodes = campaigns.All[introduction].GetOne<AdvancedCampaignNodeData>().AllNodes.Select(static node => node.GetOne<NodeData>()).ToArray();

        Assert.True(campaigns is { InTutorial: true, FirstTutorialNodeIncomplete: true, HaveCampaignInProgress: true, HaveNewCampaignAvailable: false });
        // Chapter and place both count from 0, so the third node is at (0, 2).
        Assert.Equal((0, 2), campaigns.FindInIntroduction(nodes[2].SolitaireID));
        Assert.Equal(introduction, campaigns.CampaignForSolitaireID(nodes[2].SolitaireID!));
        Assert.Equal(nodes[3], nodes[2].GetNextNode());
        Assert.Null(nodes[^1].GetNextNode());

        // With all but the last won the introduction goes on, and only the last one ends it.
        tell(nodes[..^1]);
        Assert.True(campaigns.InTutorial);
        tell(nodes);

        Assert.True(campaigns is { InTutorial: false, HaveCampaignInProgress: false, HaveNewCampaignAvailable: true });
        Assert.True(campaigns.CampaignCompleted(introduction));
        
        // The story scene at the beginning is celebration enough.
        Assert.False(nodes[0].ShowWinCelebration);

        // Plays the server's part: every node given is reported as complete, in one message. The
        // frames let the provider take it in.
        void tell(NodeData[] won)
        {
            SessionProvider.Find().DispatchOfflineMessage(
                new MicroCampaignProgress { Nodes = Array.ConvertAll(
                    won, static node => new MicroCampaignNodeData { CampaignID = node.Node, Status = "Complete" }) });
            game.RunFrames(2);
        }
    }

    /// <summary>
    /// Even the new player is past it here, because this server isn't told to introduce players.
    /// </summary>
    [Theory]
    [InlineData("new-player")]
    [InlineData("returning-player")]
    public void EverybodyElse_HasTheIntroductionBehindThem(string situation)
    {
        using var game = new SignedInGame(situation);
        Assert.False(Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial);
    }

    /// <summary>What the last player had won and heard must not count for the next one, and what comes early must not be lost.</summary>
    [Fact]
    public void NextPlayer_BeginsAnew()
    {
        using var game = new HeadlessGame(Repository.Content);
        var session = game.AddService<FakeSession>();
        game.AddService<AccountProvider>();
        game.AddService<TestPlayer>();
        game.AddService<FeatureSwitchboard>();
        var onboarding = game.AddService<OnboardingProvider>();
        var cloud = game.AddService<VtrCloudPrefsProvider>();
        var cards = game.AddService<KnownCards>();
        var campaigns = game.AddService<AdvancedCampaignProvider>();
        cards.Add(VantrelAttributes.MicroCampaignParent.Factory(introduction));
        game.RunFrame();

        // Both nodes of the first player are complete, so their introduction is over.
        signIn("Complete", 1, 2);
        Assert.False(campaigns.InTutorial);
        onboarding.MarkTutorialFinished("forge");

        session.Disconnect();
        // Called between two players, when "forge" could still be carried over from the first. The
        // empty "{}" further down shows that it wasn't.
        onboarding.InitializeCloudDataFromLegacyData();
        // Until the next player's progress is known, the provider falls back to being in the
        // tutorial.
        Assert.True(campaigns is { Initialized: false, InTutorial: true });

        signIn("Available", 3);
        Assert.True(campaigns.InTutorial);
        // Only node 3 is left. Nodes 1 and 2 belonged to the player before.
        Assert.Single(campaigns.All[introduction].GetOne<AdvancedCampaignNodeData>().AllNodes);
        Assert.Equal("{}", onboarding.SerializeCloudData());

        // Sends the messages in stages and checks after each that the provider isn't ready too
        // soon. The nodes come first, before features and account are known, and must be kept
        // until then. Initialized turns true only with the progress, which is the last to come.
        void signIn(string status, params int[] nodes)
        {
            session.Connect();
            campaigns.Request();
            session.Receive(new MicroCampaignStatus { Nodes = Array.ConvertAll(nodes, static node => make(node)) });
            game.RunFrames(2);
            Assert.False(campaigns.Initialized);

            cloud.Request();
            session.Receive(new AllFeatureStatuses_v2());
            // No campaign is listed as completed, so the outcome rests on the progress of the
            // single nodes.
            session.Receive(new AccountPropertiesUpdated { Attributes = new ReadOnlyAttributes([VantrelAttributes.CompletedMicroCampaigns.Factory([])]) });
            game.RunFrames(3);
            Assert.False(campaigns.Initialized);

            session.Receive(new MicroCampaignProgress
            {
                Nodes = Array.ConvertAll(nodes, node => new MicroCampaignNodeData { CampaignID = id(node), Status = status }),
            });
            game.RunFrames(2);
            Assert.True(campaigns.Initialized);
        }
    }

    [Fact]
    public void WhatIsSaidToNewPlayers_IsDue_UntilTheyHaveHeardIt()
    {
        using var game = new SignedInGame();
        var lines = Finder.FindOrThrow<OnboardingProvider>();
        change(added: ["forge", "draft"]);
        lines.MarkTutorialFinished("draft");
        // Writing and reading back must keep what was heard: "draft" stays done and "forge" stays
        // due. "store" was never added, so there is nothing to show for it.
        lines.DeserializeCloudData(lines.SerializeCloudData());
        Assert.Equal((true, false, false), (lines.ShouldShowTutorial("forge"), lines.ShouldShowTutorial("draft"), lines.ShouldShowTutorial("store")));
        Assert.Equal("lamplighter", lines.GetDataForTutorial("forge")!.GetOne<ImageLookup>().ImageName);

        // Adding "draft" again doesn't make it due again, and "forge" is gone with its script
        // although it was never heard.
        change(added: ["draft"], deleted: "forge");
        Assert.False(lines.ShouldShowTutorial("forge"));
        Assert.False(lines.ShouldShowTutorial("draft"));

        // Changes the scripts by the same kind of content update for adding and deleting, run as a
        // command.
        static void change(string[] added, params string[] deleted) => CommandUtil.Execute(new OnboardingScriptsContentData
        {
            AddedOnboardingScripts = Array.ConvertAll(added, static id => new OnboardingEntry { OnboardingId = id, Speaker = "lamplighter" }),
            DeletedOnboardingScripts = deleted,
        }.CreateUpdate());
    }

    /// <summary>Chapters are numbered as the server likes, and opponents can move from one to another.</summary>
    [Fact]
    public void Chapters_AreInOrder_WhateverComesFirst()
    {
        var nodes = new AdvancedCampaignNodeData();
        nodes.AddNode(make(1, chapter: 7, place: 1, "Available"));
        nodes.AddNode(make(2, chapter: 3, place: 1, "Complete"));
        nodes.AddNode(make(3, chapter: 7, place: 1, "Unavailable"));
        nodes.AddNode(make(4, chapter: 7, place: 0, "Hidden"));

        // Chapters 3 and 7 become indexes 0 and 1. Within 7, node 4 comes first by its place 0,
        // and 1 and 3, which share place 1, stand as they were added.
        Assert.Equal("2 | 4 1 3", text());
        Assert.Equal(
            (1, 1, true, false),
            (nodes.GetFirstAvailableChapterIndex(), nodes.GetLastVisibleChapterIndex(), nodes.IsChapterComplete(0), nodes.IsChapterComplete(1)));
        // Node 4 stands first in the chapter but is hidden, so the choice falls on node 1, the
        // only one available.
        Assert.True(nodes.ChapterHasValidSelectableNode(1, allowCompleted: false, out _, out var node));
        Assert.Equal(id(1), node!.GetOne<NodeData>().Node);

        var moved = make(2, chapter: 7, place: 9, "complete");
        // Moved is a new object with another chapter and place, so the old entry can be found only
        // by its id. Without this step node 2 would stand in both chapters.
        nodes.RemoveMatchingNode(moved);
        nodes.AddNode(moved);

        // The emptied chapter keeps its index, so 7 stays at 1, and a chapter without nodes counts
        // as complete.
        Assert.Equal(" | 4 1 3 2", text());
        Assert.True(nodes.IsChapterComplete(0));
        // Node 2 is now last, at index 3. Its status was written "complete" in lower case, which
        // isn't taken for "Complete" and comes out as Available.
        Assert.Equal(OpponentStatus.Available, nodes.GetNodesForChapter(1)![3].GetOne<NodeData>().Status);

        // Writes the nodes of each chapter as digits. The eighth character of an id is the last of
        // its first group, which holds the number from id(), so this works for numbers of one
        // digit.
        string text() => string.Join(" | ", Enumerable.Range(0, nodes.ChapterCount).Select(chapter =>
            string.Join(' ', nodes.GetNodesForChapter(chapter)!.Select(static node => $"{node.GetOne<NodeData>().Node}"[7]))));
    }

    /// <summary>
    /// Equal numbers give equal ids, which lets a second make(2) stand for the same node.
    /// </summary>
    private static CampaignID id(int number) => new(new Guid(number, 0, 0, new byte[8]));

    /// <summary>
    /// Chapter and place travel as the attributes for wing and wing sort. Without a status the node
    /// says nothing of its progress, as in signIn(), where that follows in a later message.
    /// </summary>
    private static MicroCampaignDisplayNodeData make(int number, int chapter = 0, int place = 0, string? status = null) => new()
    {
        NodeId = id(number),
        Status = status,
        Attributes = new ReadOnlyAttributes(
        [
            VantrelAttributes.MicroCampaignParent.Factory(introduction),
            VantrelAttributes.MicroCampaignWing.Factory(chapter),
            VantrelAttributes.MicroCampaignWingSort.Factory(place),
        ]),
    };
}
