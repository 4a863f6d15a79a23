using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.campaigns.nodes;

/// <summary>How an opponent looks on the map.</summary>
public sealed class CampaignNodeVisualData(ReadOnlyAttributes attributes) : DataComponent
{
    public string? BackgroundPrefab { get; } = attributes.GetAttribute(VantrelAttributes.MicroCampaignPageImage).Value;

    public string? ChapterIconPrefab { get; } = attributes.GetAttribute(VantrelAttributes.MicroCampaignWingImage).Value;

    public string? NodeFrameImage { get; } = attributes.GetAttribute(VantrelAttributes.CampaignNodeStyle).Value;

    /// <summary>Not on the map at all: it is led to by other ways.</summary>
    public bool Invisible { get; } = attributes.GetAttribute(VantrelAttributes.InvisibleNode).Value == true;

    public override string ToString() =>
        $"CampaignNodeVisualData\n  BackgroundPrefab: {BackgroundPrefab}\n  ChapterIconPrefab: {ChapterIconPrefab}\n NodeFrameImage: {NodeFrameImage}\n Invisible: {Invisible}";
}
