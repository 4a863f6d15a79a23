using vantrel.campaigns.nodes;
using vantrel.cards;

namespace vantrel.campaigns.lanes;

/// <summary>The opponents of a campaign that goes on in several lanes at once, one for each colour.</summary>
public sealed class CampaignNodesData(Dictionary<Colors, List<DataComposition>> nodes, Colors selected = Colors.Colorless) : VersionedDataComponent
{
    /// <summary>The lane that shows.</summary>
    public Colors SelectedNodesColor
    {
        get;
        set => change(ref field, value);
    } = selected;

    /// <summary>Null if the colour has no lane.</summary>
    public IReadOnlyList<DataComposition>? GetNodesForColor(Colors color) => nodes.GetValueOrDefault(color);

    public IReadOnlyList<DataComposition>? GetNodesForSelectedColor() => GetNodesForColor(SelectedNodesColor);

    /// <summary>Null if nothing can be played there.</summary>
    public DataComposition? GetNextAvailableNodeForColor(Colors color) =>
        GetNodesForColor(color)?.FirstOrDefault(static node => node.GetOne<NodeData>().Status == OpponentStatus.Available);

    /// <summary>Whether nobody in the lane waits any more.</summary>
    public bool IsComplete(Colors color) => GetNodesForColor(color) is { Count: > 0 } lane
        && lane.All(static node => node.GetOne<NodeData>().Status is OpponentStatus.Complete or OpponentStatus.Lost or OpponentStatus.Hidden);

    public override string ToString() => $"CampaignNodesData - Nodes \n({string.Join('\n', GetNodesForSelectedColor() ?? [])})\n]";
}
