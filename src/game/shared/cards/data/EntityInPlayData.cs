using vantrel.cards.archetypes;
using vantrel.match;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>Whether something of a match is in play, and whose side it is on.</summary>
public sealed class EntityInPlayData(EntityComponent entity, PlayerEntities player1, PlayerEntities player2) : VersionedDataComponent
{
    private EntityID? controllingPlayer;
    private ulong cachedVersion;

    public bool InPlay => inPlay.Value == true;

    /// <summary>The entity of the player who controls it; null if that isn't known.</summary>
    public EntityID? ControllingPlayer
    {
        get
        {
            var version = Version;

            // Things of a match are made before it is known who plays.
            if (cachedVersion != version || controllingPlayer is null)
            {
                cachedVersion = version;
                controllingPlayer = findController();
            }

            return controllingPlayer;
        }
    }

    /// <summary>The player who controls it.</summary>
    public EntityComponent? Controller => ControllingPlayer is not { } player ? null
        : player == player1.Player?.EntityID ? player1.Player
        : player == player2.Player?.EntityID ? player2.Player
        : null;

    public override ulong Version => entity.Version + inPlay.Version + controller.Version;

    private Attribute<bool?> inPlay => entity.GetAttribute(VantrelAttributes.InPlay);

    private Attribute<EntityID> controller => entity.GetAttribute(VantrelAttributes.ControllingPlayer);

    public static EntityInPlayData? Get(DataComposition composition) => composition.TryGetOne<EntityInPlayData>();

    public override DataComponent Clone() => new EntityInPlayData(entity, player1, player2);

    public override string ToString() =>
        $"EntityInPlayData: {InPlay}\n  Controller: {(ControllingPlayer is { } player && player == player1.Player?.EntityID ? "Player1" : "Player2")}";

    private EntityID? findController()
    {
        if (controller.Value is { } named)
        {
            return named;
        }

        var known = controllingPlayer ?? (player1.Player?.OwningPlayerID == entity.OwningPlayerID ? player1 : player2).Player?.EntityID;

        if (entity.Introduced)
        {
            return known;
        }

        // A card that nobody knows yet is on the side of the pile in which it lies.
        var place = entity.Parent;

        while (place is { Introduced: false })
        {
            place = place.Parent;
        }

        return EntityUtil.IsPresentOne(place) || EntityUtil.IsPresentTwo(place) || EntityUtil.IsStack(place)
            ? known
            : place?.Composition?.TryGetOne<EntityInPlayData>()?.ControllingPlayer ?? known;
    }
}
