using vantrel.cards;
using vrk.core.collection;

namespace vantrel.progression;

/// <summary>How far the player has got on in their colours with one match.</summary>
public sealed class ColorProgressionDiff
{
    /// <summary>All that they had of each before.</summary>
    [JsonName("oldMap")]
    public Dictionary<Colors, int> OldMap { get; set; } = [];

    [JsonName("newMap")]
    public Dictionary<Colors, int> NewMap { get; set; } = [];

    [JsonName("rewards")]
    public List<RewardDefinition> Rewards { get; set; } = [];

    /// <summary>Why it was more than usual; empty if it wasn't.</summary>
    [JsonName("bonusType")]
    public string BonusType { get; set; } = "";
}
