using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>The player is shown cards until they are put away.</summary>
public sealed class RevealOpened : GameMessage
{
    [JsonName("revealID")]
    public Guid RevealID { get; set; }

    /// <summary>What each card is.</summary>
    [JsonName("entityIDs")]
    public Dictionary<EntityID, ReadOnlyAttributes> EntityIDs { get; set; } = [];
}
