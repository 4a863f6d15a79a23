using vantrel.cards.archetypes;
using vantrel.rewards;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.ids;
using vrk.core.match;

namespace vantrel.campaigns.nodes;

/// <summary>An opponent of a campaign or a puzzle: which match it is, what it brings and how the player stands with it.</summary>
public sealed class NodeData(CampaignID node, OpponentStatus status, ReadOnlyAttributes attributes) : VersionedDataComponent
{
    public OpponentStatus Status { get; private set; } = status;

    /// <summary>The match that is played.</summary>
    public SolitaireID? SolitaireID { get; } = attributes.GetAttribute(VantrelAttributes.SoliID).Value;

    /// <summary>What is shown as its rewards.</summary>
    public IReadOnlyList<RewardDefinition> Rewards { get; } =
    [
        .. attributes.GetAttribute(VantrelAttributes.Rewards).Value ?? [], .. attributes.GetAttribute(VantrelAttributes.FakeRewards).Value ?? [],
    ];

    /// <summary>The cards and whatever else players can own among them.</summary>
    public IReadOnlyList<ArchetypeID> ArchetypeRewards =>
        field ??= [.. Rewards.OfType<IRewardWithArchetypeIDs>().SelectMany(static reward => reward.ArchetypeIDs ?? [])];

    public CampaignID Node { get; } = node;

    public CampaignID? EntryCampaignID { get; } = attributes.GetAttribute(VantrelAttributes.MicroCampaignParent).Value;

    /// <summary>The campaign on whose map it is.</summary>
    public CampaignID? OverrideCampaignID { get; } =
        attributes.GetAttribute(VantrelAttributes.OverrideMicroCampaignParent).Value ?? attributes.GetAttribute(VantrelAttributes.MicroCampaignParent).Value;

    /// <summary>Chapters come in the order of these numbers, which can have gaps.</summary>
    public int NodeChapter { get; } = attributes.GetAttribute(VantrelAttributes.MicroCampaignWing).Value ?? 0;

    public int NodeIndex { get; } = attributes.GetAttribute(VantrelAttributes.MicroCampaignWingSort).Value ?? 0;

    /// <summary>What the player reads while they wait for this match.</summary>
    public IReadOnlyList<WrappedID> LoreTipOverrides { get; } = attributes.GetAttribute(VantrelAttributes.QueueTipList).Value ?? [];

    /// <summary>Whether it is the last one that the player has won, as the screen that shows it has found out.</summary>
    public bool LastWonNode { get; set; }

    /// <summary>Whether it was just won, and nobody has shown that yet.</summary>
    public bool ShowWinCelebration { get; private set; }

    /// <summary>The server says how the player stands with it.</summary>
    public void SetStatusAndUpdateComponents(OpponentStatus status)
    {
        // A film is celebration enough.
        ShowWinCelebration |= status == OpponentStatus.Complete && Status == OpponentStatus.Available
            && TryGetOne<CampaignNodePlayData>() is not { MovieToPlay.Length: > 0 };
        Status = status;
        LastWonNode = false;

        if (TryGetOne(out IsAvailableData? available))
        {
            available.IsAvailable = status == OpponentStatus.Available;
        }

        if (TryGetOne(out IsCompleteData? complete))
        {
            complete.IsComplete = status == OpponentStatus.Complete;
        }

        if (TryGetOne(out IsHiddenData? hidden))
        {
            hidden.IsHidden = status == OpponentStatus.Hidden;
        }
    }

    /// <summary>Changes only what it says of itself, for those who play a demonstration.</summary>
    public void OverrideStatus(OpponentStatus status) => Status = status;

    public void SeenWinCelebration() => ShowWinCelebration = false;

    /// <summary>The one after it in its chapter; null for the last one.</summary>
    public NodeData? GetNextNode()
    {
        if (OverrideCampaignID is null
            || !Finder.FindOrThrow<AdvancedCampaignProvider>().All.TryGetValue(OverrideCampaignID, out var campaign)
            || campaign.TryGetOne<AdvancedCampaignNodeData>() is not { } nodes
            || nodes.GetChapterForNode(Composition!) is not (>= 0 and var chapter))
        {
            return null;
        }

        return nodes.GetNodesForChapter(chapter)!.SkipWhile(one => one != Composition).Skip(1).FirstOrDefault()?.GetOne<NodeData>();
    }

    public override string ToString() =>
        $"[NodeData: Status={Status}, SolitaireID={SolitaireID}, Node={Node}, NodeIndex={NodeIndex}, LastWonNode={LastWonNode}, RewardsCount={Rewards.Count}]";
}
