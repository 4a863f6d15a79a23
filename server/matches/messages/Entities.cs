using vantrel.server.wire;

namespace vantrel.server.matches.messages;

/// <summary>All that a player may know of a game.</summary>
internal sealed record VantrelSerializedGameState(
    SerializedEntity Entities,
    Guid[] PlayerAccounts,
    Dictionary<string, string> GameOptions,
    Dictionary<Guid, Guid[]> CurrentAttackMap,
    Dictionary<Guid, StackVFXInstance> CurrentStackVFX,
    string AttackType,
    Dictionary<Guid, int> MulliganMap) : GameMessage
{
    /// <summary>Whether it is told to staff, who see what both players hold.</summary>
    public bool AdminObserver { get; init; }
}

/// <summary>A player, a place or a card, with all that lies in it or is attached to it.</summary>
internal sealed record SerializedEntity(
    Guid EntityID, Guid? ParentID, Guid? OwningPlayerID, string EntityName, Guid? ArchetypeID, GameAttribute[] Attributes, SerializedEntity[] Children);

/// <summary>A spell that waits, as the state of a game describes it.</summary>
internal sealed record StackVFXInstance(
    Guid Source, Guid[] Targets, AbilityStackEffects[] StackEffects, Dictionary<Guid, List<GameAttribute>> TargetAmounts);

/// <summary>A card appears that the player didn't know.</summary>
/// <param name="PresentationPile">Where it is shown before it goes to its place.</param>
internal sealed record MaterializeEntity(
    Guid EntityID, string EntityName, GameAttribute[] AttributeMap, Guid? OwningPlayerID, Guid? SourceID, Guid DestinationID, MaterializeEntity[] Children)
    : GameMessage
{
    public int PositionInParent { get; init; } = EntityMoved.Last;

    public int AnimDuration { get; init; } = EntityMoved.Usual;

    public Guid? PresentationPile { get; init; }

    public static MaterializeEntity Of(SerializedEntity entity, Guid? source, Guid destination) => new(
        entity.EntityID, entity.EntityName, entity.Attributes, entity.OwningPlayerID, source, destination,
        [.. entity.Children.Select(child => Of(child, entity.EntityID, entity.EntityID))]);
}

/// <summary>A card goes where the player can't see it.</summary>
internal sealed record DematerializeEntity(Guid EntityID, Guid DestinationID) : GameMessage;

internal sealed record EntityMoved(Guid EntityID, Guid DestinationID) : GameMessage
{
    /// <summary>Behind all others.</summary>
    public const int Last = -1;

    /// <summary>In milliseconds.</summary>
    public const int Usual = 300;

    public int PositionInParent { get; init; } = Last;

    public int AnimDuration { get; init; } = Usual;
}

/// <summary>A card moves that the player doesn't know.</summary>
internal sealed record EntityMovedWithoutID(Guid SourceID, Guid DestinationID) : GameMessage;

internal sealed record EntityAdded(Guid EntityID, Guid? OwningPlayerID, Guid? ParentEntityID) : GameMessage;

internal sealed record EntityIntroduced(Guid EntityID, string EntityName, GameAttribute[] AttributeMap) : GameMessage;

internal sealed record EntityDestroyed(Guid EntityID) : GameMessage;

internal sealed record AttributeModified(Guid EntityID, GameAttribute Attribute) : GameMessage;

internal sealed record AttributeRemoved(Guid EntityID, int AttributeName) : GameMessage;

internal sealed record ActivePlayerSet(Guid AccountID) : GameMessage;

internal sealed record Shuffled(Guid EntityID) : GameMessage;
