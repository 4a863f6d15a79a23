using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>All that the player may know of a game. It begins with it.</summary>
public class SerializedGameState : GameMessage
{
    /// <summary>The playmat, with all else below it.</summary>
    [JsonName("entities")]
    public SerializedEntity? Entities { get; set; }

    [JsonName("playerAccounts")]
    public AccountID[] PlayerAccounts { get; set; } = [];

    [JsonName("gameOptions")]
    public Dictionary<string, string> GameOptions { get; set; } = [];
}
