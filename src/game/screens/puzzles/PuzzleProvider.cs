using System.Collections;
using vantrel.campaigns;
using vantrel.campaigns.messages;
using vantrel.campaigns.nodes;
using vantrel.cards.archetypes;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.match;

namespace vantrel.puzzles;

/// <summary>
/// Knows all puzzles by their collections, and which the player has solved. They are told together with the campaigns, for which
/// <see cref="AdvancedCampaignProvider"/> asks.
/// </summary>
public sealed class PuzzleProvider : MapProvider<CampaignID, DataComposition>, IConnectedService
{
    /// <summary>What the server has said, in its order, until the cards are there to understand it.</summary>
    private readonly Queue<VRKEvent> news = [];

    private StepTask? reading;

    public bool AnyPuzzlesCompleted =>
        writableAll.Any(static category => nodesOf(category.Value).Any(static puzzle => puzzle.GetOne<IsCompleteData>().IsComplete));

    /// <summary>All collections, as the player sees them.</summary>
    public IEnumerable<DataComposition> InOrder => All.Values.OrderBy(static category => category.TryGetOne<ProductData>()?.StandardProductSortOrder ?? -1);

    /// <summary>One without puzzles is. One that doesn't exist isn't.</summary>
    public bool IsCategoryCompleted(CampaignID category) =>
        writableAll.TryGetValue(category, out var known) && nodesOf(known).All(static puzzle => puzzle.GetOne<IsCompleteData>().IsComplete);

    /// <summary>What the player has to be through with before a collection opens to them: another one, or a campaign. Null for one that is open.</summary>
    public DataComposition? FindBefore(CampaignData category)
    {
        var campaigns = Finder.FindOrThrow<AdvancedCampaignProvider>();
        var needsLanes = category.FiveCampaignLanesCompleteRequired
            && AccountProvider.Find().Account.GetAttribute(VantrelAttributes.CampaignFiveLanesComplete).Value != true;
        return category.PrerequisiteCampaignID is { } id && All.TryGetValue(id, out var before) && !IsCategoryCompleted(id) ? before
            : campaigns.FindBefore(category) ?? (needsLanes ? campaigns.All.GetValueOrDefault(AdvancedCampaignProvider.OnboardingCampaignID) : null);
    }

    /// <summary>The puzzle that is played as this match, with its collection.</summary>
    public (CampaignID Category, DataComposition Puzzle)? Find(SolitaireID game) => writableAll
        .SelectMany(static category => nodesOf(category.Value).Select(puzzle => ((CampaignID, DataComposition)?)(category.Key, puzzle)))
        .FirstOrDefault(found => found!.Value.Item2.GetOne<NodeData>().SolitaireID == game);

    /// <summary>How many the player has solved, of how many.</summary>
    public (int Solved, int All) Count()
    {
        var all = writableAll.SelectMany(static category => nodesOf(category.Value)).ToArray();
        return (all.Count(static puzzle => puzzle.GetOne<IsCompleteData>().IsComplete), all.Length);
    }

    void IConnectedService.Connect(SessionProvider session)
    {
        session.AddListener<MicroCampaignStatus>(keep);
        session.AddListener<MicroCampaignProgress>(keep);
        session.AddListener<SessionProvider.Disconnected>(forget);
    }

    private static IEnumerable<DataComposition> nodesOf(DataComposition category) => category.GetOne<PuzzleNodesData>().AllNodes;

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
        var archetypes = Archetypes.Find();

        while (!archetypes.Initialized)
        {
            yield return null;
        }

        if (!Initialized)
        {
            fill(archetypes);
        }

        while (news.TryDequeue(out var message))
        {
            if (message is MicroCampaignStatus puzzles)
            {
                take(puzzles);
            }
            else
            {
                take((MicroCampaignProgress)message);
            }
        }

        markDirty();
    }

    private void fill(Archetypes archetypes)
    {
        var categories = new Dictionary<CampaignID, DataComposition>();

        foreach (var archetype in archetypes.GetArchetypesWithAttributes(VantrelAttributes.MicroCampaignParent))
        {
            if (archetype.TryGetOne<CampaignData>() is not { IsPuzzleCampaign: true } category)
            {
                continue;
            }

            if (category.CampaignID is not { } id)
            {
                Log.Error("Encountered puzzle group with an invalid id.");
            }
            else if (!categories.TryAdd(id, category!))
            {
                Log.Error($"Encountered duplicate puzzle groups with id {id}.");
            }
            else if (category.TryGetOne(out PuzzleNodesData? old))
            {
                // Cards outlive a session, and with them what the last player was told.
                old.Clear();
            }
            else
            {
                category.Add(new PuzzleNodesData());
            }
        }

        writableAll.Set(categories);
        Initialized = true;
    }

    private void take(MicroCampaignStatus puzzles)
    {
        foreach (var node in puzzles.Nodes)
        {
            if (node?.Attributes.GetAttribute(VantrelAttributes.MicroCampaignParent).Value is not { } parent)
            {
                Log.Error("Encountered puzzle node with no puzzle group id when processing puzzle data from server.");
            }
            else if (writableAll.TryGetValue(parent, out var category))
            {
                var nodes = category.GetOne<PuzzleNodesData>();
                nodes.RemoveMatchingNode(node);
                nodes.AddNode(node);
            }
        }
    }

    private void take(MicroCampaignProgress progress)
    {
        var puzzles = writableAll.SelectMany(static category => nodesOf(category.Value)).ToLookup(static puzzle => puzzle.GetOne<NodeData>().Node);

        foreach (var node in progress.Nodes)
        {
            if (node.CampaignID is not null)
            {
                puzzles[node.CampaignID].FirstOrDefault()?.GetOne<NodeData>().SetStatusAndUpdateComponents(AdvancedCampaignNodeData.ReadStatus(node.Status));
            }
        }
    }

    /// <summary>The next to sign in may be somebody else.</summary>
    private void forget()
    {
        reading?.Stop();
        news.Clear();
        writableAll.Clear();
        Initialized = false;
    }
}
