/*
 * Tells which entity goes where, and can restate itself as an EntityMoved for code that handles
 * moves.
 */
namespace vrk.core.match.messages;

/// <summary>An entity leaves the player's view.</summary>
public sealed class DematerializeEntity : GameMessage
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("destinationID")]
    public EntityID? DestinationID { get; set; }

    [JsonName("positionInParent")]
    public int? PositionInParent { get; set; }

    /// <summary>
    /// A missing position becomes -1, which EntityComponent.AddChild treats like null: the child
    /// goes behind all others.
    /// </summary>
    public EntityMoved GetEntityMoved() => new()
    {
        EntityID = EntityID,
        DestinationID = DestinationID,
        PositionInParent = PositionInParent ?? -1,
        AnimDuration = 300,
    };

    public override string ToString() =>
        $"[DematerializeEntity] EntityID: {EntityID}, DestinationID: {DestinationID}, PositionInParent: {PositionInParent}";
}
