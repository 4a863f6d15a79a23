using vantrel.campaigns.nights.messages;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.preferences;
using vantrel.store;
using vrk.core.account;
using vrk.core.serverData;
using static vantrel.campaigns.nights.ChapterBattleNodeData;

namespace vantrel.campaigns.nights;

/// <summary>Knows all chapters of nights, and how the player stands with them. A service of the scene.</summary>
[LoadedAtSignIn]
public sealed class HandleChapterBattleData : ServerData<CurrentChapterBattleStatus>
{
    private readonly List<ChapterBattleChapterData> chapters = [];
    private CurrentChapterBattleStatus status = new();

    public bool ChapterBattleMsgReceived => Initialized;

    /// <summary>Whether there is a night that is the player's turn.</summary>
    public bool NodeIsActive => status.Node is not null;

    /// <summary>Whether the player is asked about it as soon as they are there.</summary>
    public bool PresentNodeOnLogin => NodeIsActive && status.ShouldPresentOnLogin;

    public bool CurrentNodeIsComplete => status.Node is { } node && NodeIsComplete(idOf(node));

    /// <summary>Whether the player has begun a chapter that they have bought.</summary>
    public bool HaveChapterInProgress => GetChapters().Any(static chapter =>
        chapter is { IsCurrentChapter: false, ChapterCompletionStatus: ChapterBattleChapterData.CompletionStatus.Incomplete });

    /// <summary>Whether there is one to buy that the player hasn't seen.</summary>
    public bool HaveNewChapterAvailable => mostRecent is { ChapterCompletionStatus: ChapterBattleChapterData.CompletionStatus.Unowned } chapter
        && !Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenChapterBattles.Contains(chapter.ArchID);

    private ChapterBattleChapterData? mostRecent =>
        GetChapters().Where(static chapter => !chapter.IsCurrentChapter).MinBy(static chapter => chapter.ProductSortOrder);

    /// <summary>Asks how things are now. What is known stays until the server answers.</summary>
    public void Refresh() => session.WriteSimpleMessage("GetChapterBattleStatus");

    public void MarkNewChapterAvailableSeen()
    {
        if (HaveNewChapterAvailable)
        {
            Finder.FindOrThrow<VtrCloudPrefsProvider>().SeenChapterBattles.Add(mostRecent!.ArchID);
        }
    }

    /// <summary>In the server's order.</summary>
    public IReadOnlyList<ChapterBattleChapterData> GetChapters()
    {
        if (chapters.Count == 0)
        {
            chapters.AddRange(status.Chapters.Select(chapter => new ChapterBattleChapterData(chapter, status.Node)));
        }

        return chapters;
    }

    public bool IsCurrentNode(CampaignID? id) => id is not null && status.Node is { } node && idOf(node) == id;

    public bool NodeIsComplete(CampaignID id) =>
        AccountProvider.Find().Account.GetAttribute(VantrelAttributes.CompletedChapterBattleNodes).Value?.Contains(id) == true;

    /// <summary>Whether the player has what can be had besides for this night.</summary>
    public bool PurchasedPremiumChapterBattle(ChapterBattleNodeData night) =>
        night.PremiumChapterBattleProductID is { } product && Finder.FindOrThrow<ProductProvider>().ProductPurchased(product);

    /// <param name="node">A night.</param>
    /// <param name="previousNodeComplete">Whether the player has won the one before it.</param>
    public ChapterBattleNodeData GetNodeData(ChapterBattleNode node, bool previousNodeComplete)
    {
        var attributes = node.Attributes;
        var current = status.Node?.Attributes;
        var isInCurrentChapter = attributes.GetAttribute(VantrelAttributes.ChapterBattleChapterID).Value is { } chapter
            && chapter == current?.GetAttribute(VantrelAttributes.ChapterBattleChapterID).Value;
        var isAhead = isInCurrentChapter
            && attributes.GetAttribute(VantrelAttributes.ChapterBattleNodeIndex).Value > current!.GetAttribute(VantrelAttributes.ChapterBattleNodeIndex).Value;
        var playStatus = NodeIsComplete(idOf(node)) ? PlayStatus.Complete
            : IsCurrentNode(idOf(node)) ? PlayStatus.Current
            : session.ServerTimeNow < (attributes.GetAttribute(VantrelAttributes.ChapterBattleNodeTimestamp).Value ?? default) ? PlayStatus.Unreleased
            : previousNodeComplete && !isAhead ? PlayStatus.Available
            : PlayStatus.Unavailable;
        var discounts = attributes.GetAttribute(VantrelAttributes.PremiumID).Value is { } product
            ? status.PremiumDiscountPriceMap?.GetValueOrDefault(product)
            : null;
        return new ChapterBattleNodeData(attributes, discounts, playStatus, isInCurrentChapter, status.AllNodesAvailableNow)
        {
            WaitsForWin = !previousNodeComplete,
        };
    }

    /// <param name="intro">Whether it is shown before the match, not after it.</param>
    /// <param name="id">Of a night; null for the present one.</param>
    /// <returns>Null if there is no such night.</returns>
    public DataComposition? GetDataForPrompt(bool intro, string? id = null)
    {
        var node = id is null ? status.Node : status.Chapters.SelectMany(static chapter => chapter.Nodes).LastOrDefault(one => idOf(one).ToString() == id);

        if (node is null)
        {
            return null;
        }

        var data = GetNodeData(node, previousNodeComplete: true);
        return intro
            ? new DataComposition(data, new BasicImage(data.IntroImage), new BasicName(data.IntroTitle))
            : new DataComposition(data, new BasicImage(data.OutroImage));
    }

    protected override void ask() => Refresh();

    protected override void take(CurrentChapterBattleStatus answer)
    {
        status = answer;
        chapters.Clear();
    }

    protected override void forget()
    {
        status = new CurrentChapterBattleStatus();
        chapters.Clear();
    }

    private static CampaignID idOf(ChapterBattleNode node) => new(node.Attributes.GetAttribute(VantrelAttributes.ArchID).Value!.ToString());
}
