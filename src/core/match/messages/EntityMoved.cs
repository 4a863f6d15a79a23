namespace vrk.core.match.messages;

/// <summary>An entity goes to another parent. Without an identifier, it is one that the player may not know.</summary>
public sealed class EntityMoved : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("destinationID")]
    public EntityID? DestinationID { get; set; }

    /// <summary>-1 for an unknown place among the parent's children.</summary>
    [JsonName("positionInParent")]
    public int PositionInParent { get; set; }

    /// <summary>How long the way takes, in milliseconds.</summary>
    [JsonName("animDuration")]
    public int AnimDuration { get; set; }
}
