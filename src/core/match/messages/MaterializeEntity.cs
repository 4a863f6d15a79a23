using vrk.core.account;
using vrk.core.attributes;

namespace vrk.core.match.messages;

/// <summary>An entity appears to the player, with its attributes and all that is below it.</summary>
public sealed class MaterializeEntity : GameMessage
{
    private const int usualDuration = 300;

    public MaterializeEntity()
    {
    }

    /// <summary>Lets an entity of a described game state appear under another parent.</summary>
    public MaterializeEntity(SerializedEntity entity, EntityID? destinationID)
    {
        EntityID = entity.EntityID;
        EntityName = entity.EntityName;
        AttributeMap = entity.Attributes;
        OwningPlayerID = entity.OwningPlayerID;
        SourceID = entity.ParentID;
        DestinationID = destinationID;
        AnimDuration = usualDuration;
        Children = Array.ConvertAll(entity.Children ?? [], child => new MaterializeEntity(child, entity.EntityID));
    }

    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("entityName")]
    public string? EntityName { get; set; }

    [JsonName("attributeMap")]
    public ReadOnlyAttributes? AttributeMap { get; set; }

    [JsonName("owningPlayerID")]
    public AccountID? OwningPlayerID { get; set; }

    [JsonName("sourceID")]
    public EntityID? SourceID { get; set; }

    [JsonName("destinationID")]
    public EntityID? DestinationID { get; set; }

    [JsonName("positionInParent")]
    public int PositionInParent { get; set; }

    /// <summary>How long the way to its place takes, in milliseconds.</summary>
    [JsonName("animDuration")]
    public int AnimDuration { get; set; }

    [JsonName("children")]
    public MaterializeEntity[]? Children { get; set; }

    /// <summary>A pile where it is shown before it goes to its place, or null.</summary>
    [JsonName("presentationPile")]
    public EntityID? PresentationPileID { get; set; }

    /// <summary>Null if it goes to its place directly.</summary>
    public EntityMoved? GetPresentationMove() => PresentationPileID is null ? null : moveTo(PresentationPileID, 0);

    public EntityMoved GetDestinationMove() => moveTo(DestinationID, PositionInParent);

    public override string ToString() =>
        $"[MaterializeEntity] EntityID: {EntityID}, EntityName: {EntityName}, OwningPlayerID: {OwningPlayerID}, " +
        $"SourceID: {SourceID}, PresentationPileID: {PresentationPileID}, DestinationID: {DestinationID}, AnimDuration: {AnimDuration}";

    private EntityMoved moveTo(EntityID? parent, int position) => new()
    {
        EntityID = EntityID,
        DestinationID = parent,
        PositionInParent = position,
        AnimDuration = AnimDuration,
    };
}
