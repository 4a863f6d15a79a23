using vrk.core.archetypes;

namespace vantrel.rewards.messages;

/// <summary>What was in a chest.</summary>
public sealed class ChestRedeemed : NetworkMessageEvent
{
    /// <summary>Gold.</summary>
    [JsonName("currencyAmount")]
    public int CurrencyAmount { get; set; }

    [JsonName("arch")]
    public ArchetypeID[] Arch { get; set; } = [];
}
