using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.localization;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.data.composition;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.state;

/// <summary>Everything that takes part in a match between two players. It knows the places that every match has as soon as they are introduced.</summary>
public sealed class VantrelEntities : Entities
{
    /// <summary>The number of names that the game itself gives, in the player's language.</summary>
    private const string ownNames = "0000";

    private AccountID? player1AccountID;
    private AccountID? player2AccountID;

    /// <summary>The player of this client, or the one whose side an observer is on.</summary>
    public PlayerEntities Player1 { get; } = new();

    public PlayerEntities Player2 { get; } = new();

    public EntityComponent? Stack { get; set; }

    public EntityComponent? PresentDraw { get; set; }

    public EntityComponent? PresentScout { get; set; }

    public EntityComponent? KeywordIMarker { get; private set; }

    /// <summary>Makes what the server describes.</summary>
    public static VantrelEntities Create(AccountID player1AccountID, AccountID player2AccountID, SerializedEntity playmat)
    {
        var match = new VantrelEntities { player1AccountID = player1AccountID, player2AccountID = player2AccountID };
        match.initialize(playmat);

        foreach (var player in match.players())
        {
            keepName(player);
            EntityData.AddPlayer(player);
        }

        return match;
    }

    /// <summary>Brings all up to date with what the server describes. What is still there stays the same object, which views keep.</summary>
    public void Reinitialize(SerializedEntity newPlaymat)
    {
        var known = All.Values.ToArray();

        foreach (var entity in known)
        {
            entity.RemoveAllChildren();
            entity.ResetAttributes();
        }

        initialize(newPlaymat);

        foreach (var player in players())
        {
            keepName(player);
        }

        foreach (var entity in known)
        {
            if (entity != Playmat && !entity.HasAncestor(Playmat))
            {
                Remove(entity.EntityID);
            }
        }
    }

    public PlayerEntities PlayerToPlayerEntities(EntityID player) =>
        player == Player1.Player?.EntityID ? Player1
        : player == Player2.Player?.EntityID ? Player2
        : throw new InvalidOperationException("Unexpected Player.");

    protected override EntityComponent createEntity(EntityID id, AccountID? owningPlayerID)
    {
        var entity = new EntityComponent(id, new MutableAttributes()) { OwningPlayerID = owningPlayerID };
        EntityData.Compose(entity, Player1, Player2);
        return entity;
    }

    protected override void introduce(EntityComponent entity)
    {
        if (entity == Playmat)
        {
            addOnce(entity, static playmat => new PlaymatData(playmat!));
        }
        else if (entity.Parent == Playmat)
        {
            recognize(entity);
        }
        else if (!EntityUtil.IsPlayer(entity.Parent) || !recognize(entity, PlayerToPlayerEntities(entity.Parent.EntityID)))
        {
            configure(entity);
        }

        entity.Parent?.Children.MarkDirty();
    }

    private static void configure(EntityComponent entity)
    {
        if (EntityUtil.IsAbility(entity))
        {
            if (!entity.Has<InfiltrateData>())
            {
                EntityData.AddAbility(entity);
            }
        }
        else if (!entity.Has<CardTypeData>())
        {
            EntityData.AddCard(entity);
        }
    }

    private static void addOnce<T>(EntityComponent entity, Func<EntityComponent, T> make)
        where T : DataComponent
    {
        if (!entity.Has<T>())
        {
            entity.Add(make(entity));
        }
    }

    /// <summary>Names are other people's words, but for those that the game itself gives.</summary>
    private static void keepName(EntityComponent player)
    {
        if (player.GetAttribute(VantrelAttributes.ScreenNameID).Value != ownNames && player.GetAttribute(VantrelAttributes.Name).Value is { } name)
        {
            player.SetAttribute(VantrelAttributes.Name, new UnlocalizedText(name.ID));
        }
    }

    private IEnumerable<EntityComponent> players() => new[] { Player1.Player, Player2.Player }.OfType<EntityComponent>();

    /// <summary>Finds out what something is that belongs to no player.</summary>
    private void recognize(EntityComponent entity)
    {
        if (EntityUtil.IsPlayer(entity))
        {
            var side = entity.OwningPlayerID == player1AccountID ? Player1
                : entity.OwningPlayerID == player2AccountID ? Player2
                : throw new InvalidOperationException($"Unexpected Player: {entity.OwningPlayerID}. P1: {player1AccountID}, P2: {player2AccountID}");
            side.Player = entity;
            return;
        }

        switch (EntityUtil.AreaOf(entity))
        {
            case EntityUtil.STACK: Stack = entity; break;
            case EntityUtil.PRESENTDRAW: PresentDraw = entity; break;
            case EntityUtil.PRESENTSCOUT: PresentScout = entity; break;
            case EntityUtil.KEYWORDIMARKER: KeywordIMarker = entity; break;
            default: throw new InvalidOperationException($"Unexpected child of Playmat. {entity.EntityName} {entity.GetAttribute(VantrelAttributes.Name).Value?.ID}");
        }
    }

    /// <summary>Finds out which of a player's places something is.</summary>
    /// <returns>Whether it is one.</returns>
    private bool recognize(EntityComponent entity, PlayerEntities side)
    {
        switch (EntityUtil.AreaOf(entity))
        {
            case EntityUtil.DECK: side.Deck = entity; break;
            case EntityUtil.DISCARD: side.Discard = entity; break;
            case EntityUtil.HAND: side.Hand = entity; break;
            case EntityUtil.POWERPILE: side.ManaPile = entity; break;
            case EntityUtil.REMOVEFROMGAME: side.RemoveFromGamePile = entity; break;
            case EntityUtil.MARKET: side.Conjure = entity; break;
            case EntityUtil.OVERFLOW: side.Overflow = entity; break;
            case EntityUtil.PRESENTONE: side.PresentOne = entity; break;
            case EntityUtil.PRESENTTWO: side.PresentTwo = entity; break;
            case EntityUtil.MULLIGAN: side.MulliganPile = entity; break;
            case EntityUtil.FIELD:
                side.Field = entity;
                addOnce(entity, static field => new LaneData(field));
                faceFields();
                break;
            default: return false;
        }

        return true;
    }

    private void faceFields()
    {
        if (Player1.Field is { } one && Player2.Field is { } other)
        {
            one.GetOne<LaneData>().SetOtherLane(other);
            other.GetOne<LaneData>().SetOtherLane(one);
        }
    }
}
