namespace vrk.core.match.messages;

/// <summary>Something like a card of the match goes to a place, and is gone then.</summary>
public sealed class EntityLikeToNewParent : GameMessage
{
    [JsonName("entityLike")]
    public SerializedEntity? EntityLike { get; set; }

    [JsonName("newParent")]
    public EntityID? NewParent { get; set; }
}
