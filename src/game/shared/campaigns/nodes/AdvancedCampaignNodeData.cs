using vantrel.campaigns.messages;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.profile;
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.match;

namespace vantrel.campaigns.nodes;

/// <summary>
/// The opponents of a campaign, by chapters. These have numbers of any kind, which the server chooses; here a chapter is known by its
/// place among them.
/// </summary>
public class AdvancedCampaignNodeData : DataComponent
{
    private readonly VersionedMap<int, VersionedList<DataComposition>> nodesByChapter = new();

    public int ChapterCount => nodesByChapter.Count;

    public IEnumerable<DataComposition> AllNodes => nodesByChapter.SelectMany(static chapter => chapter.Value);

    /// <summary>Whether the player has been through all of it. Some ask in each frame.</summary>
    public bool IsComplete
    {
        get
        {
            foreach (var (_, chapter) in nodesByChapter)
            {
                foreach (var node in chapter)
                {
                    if (!node.GetOne<IsCompleteData>().IsComplete)
                    {
                        return false;
                    }
                }
            }

            return true;
        }
    }

    private IEnumerable<VersionedList<DataComposition>> chapters =>
        nodesByChapter.OrderBy(static chapter => chapter.Key).Select(static chapter => chapter.Value);

    private IEnumerable<NodeData> inOrder => chapters.SelectMany(static chapter => chapter).Select(static node => node.GetOne<NodeData>());

    /// <summary>An opponent as they are known before the player's own progress.</summary>
    public static DataComposition constructNodeData(MicroCampaignDisplayNodeData node)
    {
        var attributes = node.Attributes;
        var data = new NodeData(node.NodeId!, OpponentStatus.Unavailable, attributes);
        var made = new DataComposition(
            data,
            new CampaignNodePlayData(attributes),
            new CampaignNodeVisualData(attributes),
            new IsAvailableData(false),
            new IsHiddenData(false),
            new IsCompleteData(false),
            new NameData(new(attributes, VantrelAttributes.Name)),
            new LocalizedDescription(attributes.GetAttribute(VantrelAttributes.Description).Value),
            new BasicImage(attributes.GetAttribute(VantrelAttributes.CardImage).Value),
            new AvatarData(attributes),
            new AdvancedCampaignDeckData(attributes));

        if (attributes.GetAttribute(VantrelAttributes.AudioItem).Value is { Length: > 0 } sound)
        {
            made.Add(new AudioItemData(sound));
        }

        if (node.Status is { Length: > 0 } status)
        {
            data.SetStatusAndUpdateComponents(ReadStatus(status));
        }

        return made;
    }

    /// <summary>What this client doesn't know can be played at least.</summary>
    public static OpponentStatus ReadStatus(string? text) =>
        Enum.GetNames<OpponentStatus>().Contains(text) ? Enum.Parse<OpponentStatus>(text!) : OpponentStatus.Available;

    /// <summary>Whether the player can choose it now.</summary>
    /// <param name="node">One of a campaign.</param>
    /// <param name="allowCompleted">Also to play it again.</param>
    public static bool IsSelectableNode(DataComposition node, bool allowCompleted) =>
        !node.GetOne<CampaignNodeVisualData>().Invisible && node.GetOne<NodeData>().Status switch
        {
            OpponentStatus.Available => true,
            OpponentStatus.Complete => allowCompleted && node.GetOne<CampaignNodePlayData>().Replayable,
            _ => false,
        };

    /// <summary>Null if there is no such chapter.</summary>
    public IReadOnlyList<DataComposition>? GetNodesForChapter(int chapterIndex)
    {
        if (chapterIndex >= 0 && chapterIndex < ChapterCount)
        {
            return [.. chapters.ElementAt(chapterIndex)];
        }

        Log.Error($"Chapter index {chapterIndex} is out of range.");
        return null;
    }

    /// <summary>-1 for one that isn't here.</summary>
    public int GetChapterForNode(DataComposition node) =>
        chapters.Index().Where(chapter => chapter.Item.Contains(node)).Select(static chapter => chapter.Index).FirstOrDefault(-1);

    public NodeData? GetFirstAvailableNode() => inOrder.FirstOrDefault(static node => node.Status == OpponentStatus.Available);

    public SolitaireID? GetPreviouslyCompletedNode() => inOrder.LastOrDefault(static node => node.Status == OpponentStatus.Complete)?.SolitaireID;

    /// <summary>-1 if nothing can be played.</summary>
    public int GetFirstAvailableChapterIndex() => GetFirstAvailableNode() is { } node ? GetChapterForNode(node!) : -1;

    /// <summary>One past the last chapter if nothing shows yet.</summary>
    public int GetLastVisibleChapterIndex() => chapters.Index()
        .Where(static chapter => chapter.Item.Any(static node =>
            node.GetOne<NodeData>().Status is not (OpponentStatus.Hidden or OpponentStatus.Unavailable) && !node.GetOne<CampaignNodeVisualData>().Invisible))
        .Select(static chapter => chapter.Index)
        .LastOrDefault(ChapterCount);

    public bool IsChapterComplete(int chapterIndex) => GetNodesForChapter(chapterIndex)?.All(static node => node.GetOne<IsCompleteData>().IsComplete) == true;

    public int GetCompletedChapterCount() => Enumerable.Range(0, ChapterCount).Count(IsChapterComplete);

    /// <summary>Finds what the player should play in a chapter: something new, or else something again.</summary>
    public bool ChapterHasValidSelectableNode(int chapterIndex, bool allowCompleted, out int validChapterIndex, out DataComposition? validSelectableNode)
    {
        var nodes = GetNodesForChapter(chapterIndex) ?? [];
        validSelectableNode = nodes.FirstOrDefault(static node => IsSelectableNode(node, allowCompleted: false))
            ?? nodes.FirstOrDefault(node => IsSelectableNode(node, allowCompleted));
        validChapterIndex = validSelectableNode is null ? -1 : chapterIndex;
        return validSelectableNode is not null;
    }

    /// <summary>Those with the same place in their chapter stay in the order in which they came.</summary>
    public void AddNode(MicroCampaignDisplayNodeData? node)
    {
        if (node?.NodeId is null)
        {
            Log.Error("Can't generate campaign node data from null message data.");
            return;
        }

        var made = constructNodeData(node);
        var data = made.GetOne<NodeData>();

        if (!nodesByChapter.TryGetValue(data.NodeChapter, out var chapter))
        {
            nodesByChapter.Add(data.NodeChapter, chapter = []);
        }

        chapter.Insert(chapter.TakeWhile(other => other.GetOne<NodeData>().NodeIndex <= data.NodeIndex).Count(), made);
    }

    /// <summary>Its chapter stays, even if nothing is left in it.</summary>
    public void RemoveMatchingNode(MicroCampaignDisplayNodeData node)
    {
        foreach (var (_, chapter) in nodesByChapter)
        {
            if (chapter.FirstOrDefault(one => one.GetOne<NodeData>().Node == node.NodeId) is { } old)
            {
                chapter.Remove(old);
                return;
            }
        }
    }

    public void Clear() => nodesByChapter.Clear();

    public override string ToString() =>
        $"[{GetType().Name}: Chapters: {ChapterCount}, Completed: {GetCompletedChapterCount()} FirstAvailable: {GetFirstAvailableChapterIndex()}, LastVisible: {GetLastVisibleChapterIndex()}]";
}
