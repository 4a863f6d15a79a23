using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.campaigns.nights.messages;

/// <summary>All chapters of nights, and how the player stands with them.</summary>
public sealed class CurrentChapterBattleStatus : NetworkMessageEvent
{
    /// <summary>The night that is the player's turn now; null if there is none.</summary>
    [JsonName("node")]
    public ChapterBattleNode? Node { get; set; }

    [JsonName("chapters")]
    public ChapterBattleChapter[] Chapters { get; set; } = [];

    /// <summary>Whether the player is asked about the present night as soon as they are there.</summary>
    [JsonName("shouldPresentOnLogin")]
    public bool ShouldPresentOnLogin { get; set; }

    /// <summary>Whether nobody has to wait for the next one.</summary>
    [JsonName("allNodesAvailableNow")]
    public bool AllNodesAvailableNow { get; set; }

    /// <summary>What some products cost less for now, in each currency.</summary>
    [JsonName("premiumDiscountPriceMap")]
    public Dictionary<ArchetypeID, Attribute<int?>[]>? PremiumDiscountPriceMap { get; set; }
}

public sealed class ChapterBattleChapter
{
    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();

    /// <summary>In any order.</summary>
    [JsonName("nodes")]
    public ChapterBattleNode[] Nodes { get; set; } = [];
}

/// <summary>A match of a chapter.</summary>
public sealed class ChapterBattleNode
{
    [JsonName("attributes")]
    public ReadOnlyAttributes Attributes { get; set; } = new();
}
