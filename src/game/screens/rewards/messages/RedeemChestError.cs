namespace vantrel.rewards.messages;

/// <summary>Why a chest wasn't opened.</summary>
public sealed class RedeemChestError : NetworkMessageEvent
{
    [JsonName("error")]
    public LocalizableText? Error { get; set; }
}
