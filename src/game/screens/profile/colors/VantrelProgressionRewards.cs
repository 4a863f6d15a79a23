using System.Globalization;
using vantrel.cards;
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.notifications;
using vrk.core.serverData;

namespace vantrel.profile.colors;

/// <summary>Asks for all levels of all colours.</summary>
public sealed class VantrelGetProgressionRewards : CacheableDataRequest
{
    public override string DataType => nameof(VantrelProgressionRewards);
}

public sealed class VantrelProgressionRewards : NetworkMessageEvent, IMergeableMessage
{
    [JsonName("rewards")]
    public Dictionary<Colors, ColorProgressionRow[]> ProgressionData { get; set; } = [];

    public NetworkMessageEvent MergeMessages(IEnumerable<NetworkMessageEvent> messages) => new VantrelProgressionRewards
    {
        ProgressionData = messages.Cast<VantrelProgressionRewards>().SelectMany(static part => part.ProgressionData).ToDictionary(),
    };
}

/// <summary>One level of a colour.</summary>
public sealed class ColorProgressionRow : IHasRewards
{
    [JsonName("level")]
    public int Level { get; set; }

    /// <summary>The name of a picture of what it brings; empty for money.</summary>
    [JsonName("image")]
    public string ImagePath { get; set; } = "";

    /// <summary>What it brings.</summary>
    [JsonName("description")]
    public LocalizableText? Description { get; set; }

    /// <summary>The points that lead here from the level below.</summary>
    [JsonName("xpToLevel")]
    public int XPToLevel { get; set; }

    [JsonName("rewards")]
    public RewardDefinition[] Rewards { get; set; } = [];

    IReadOnlyList<RewardDefinition> IHasRewards.Rewards => Rewards;
}

/// <summary>A new level has brought something.</summary>
public sealed class FactionProgressionRewards : NetworkNotificationMessage, IPresentableRewards, ISpecialRewards
{
    /// <summary>After what the match itself has brought.</summary>
    private const int first = 2;

    [JsonName("level")]
    public int Level { get; set; }

    [JsonName("faction")]
    public Colors Faction { get; set; }

    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    string IPresentableRewards.Name =>
        L.LT("rewards.offertype.FactionProgressionRewards", L.LT($"rune.selection.{Faction}".ToLowerInvariant()), Level.ToString(CultureInfo.CurrentCulture));

    string? IPresentableRewards.Description => null;

    int ISpecialRewards.PresentationOrder => first + (int)Faction;
}
