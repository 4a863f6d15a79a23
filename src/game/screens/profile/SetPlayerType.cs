namespace vantrel.profile;

/// <summary>What the player says they like best.</summary>
[VrkJsonMessage]
public sealed class SetPlayerType(PlayerTypes playerType)
{
    [JsonName("PlayerType")]
    public string PlayerType { get; } =
        playerType != PlayerTypes.Unset ? EnumUtil.GetName(playerType) : throw new ArgumentOutOfRangeException(nameof(playerType));
}
