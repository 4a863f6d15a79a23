using vrk.core.archetypes;
using vrk.core.notifications;

namespace vantrel.rewards.messages;

/// <summary>What was in a chest.</summary>
public sealed class ChestRedeemed : NetworkMessageEvent
{
    /// <summary>Gold.</summary>
    [JsonName("currencyAmount")]
    public int CurrencyAmount { get; set; }

    [JsonName("arch")]
    public ArchetypeID[] Arch { get; set; } = [];

    /// <summary>What waits with the server until the player has seen all of it; null for nothing.</summary>
    [JsonName("notificationID")]
    public NotificationID? NotificationID { get; set; }
}
