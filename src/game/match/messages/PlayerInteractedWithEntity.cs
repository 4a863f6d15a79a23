using vrk.core.match;

namespace vantrel.match.messages;

/// <summary>The player looks closely at something, or no longer. The opponent may see that.</summary>
/// <param name="gameID">The game.</param>
/// <param name="playerID">Who looks.</param>
/// <param name="entityID">At what; null for nothing any more.</param>
/// <param name="flavor">What is done with it.</param>
[VrkJsonMessage]
public sealed class PlayerInteractedWithEntity(GameID gameID, EntityID playerID, EntityID? entityID, string flavor)
{
    public const string FLAVOR_INTERACTION_WITH_CARD = "INTERACTION_WITH_CARD";

    [JsonName("gameID")]
    public GameID GameID => gameID;

    [JsonName("playerID")]
    public EntityID PlayerID => playerID;

    [JsonName("entityID")]
    public EntityID? EntityID => entityID;

    [JsonName("flavor")]
    public string Flavor => flavor;
}
