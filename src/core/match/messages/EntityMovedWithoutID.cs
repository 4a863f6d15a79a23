/*
 * Reports a move by its two ends, and can turn itself into an EntityMoved for code that handles
 * moves.
 */
namespace vrk.core.match.messages;

/// <summary>An entity moved that the player may not know.</summary>
public sealed class EntityMovedWithoutID : GameMessage
{
    [JsonName("sourceID")]
    public EntityID? SourceID { get; set; }

    [JsonName("destinationID")]
    public EntityID? DestinationID { get; set; }

    [JsonName("positionInParent")]
    public int? PositionInParent { get; set; }

    /// <summary>
    /// EntityID stays null, which marks the entity as unknown; SourceID and GameID aren't carried
    /// over. A missing position becomes -1, while 0 stays 0.
    /// </summary>
    public EntityMoved GetEntityMoved() => new()
    {
        DestinationID = DestinationID,
        PositionInParent = PositionInParent ?? -1,
        AnimDuration = 300,
    };

    public override string ToString() =>
        $"[EntityMovedWithoutID] SourceID: {SourceID}, DestinationID: {DestinationID}, PositionInParent: {PositionInParent}";
}
