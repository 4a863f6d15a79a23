using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.localization;
using vantrel.profile;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.engine.drawing;

namespace vantrel.match.state;

/// <summary>Everything that takes part in a match between two players. It knows the places that every match has as soon as they are introduced.</summary>
public sealed partial class VantrelEntities : Entities
{
    /// <summary>The number of names that the game itself gives, in the player's language.</summary>
    public const string OwnNames = "0000";

    private AccountID? player1AccountID;
    private AccountID? player2AccountID;

    /// <summary>The whole match was described, for the first time or anew.</summary>
    public event Action? OnPlaymatInitialized;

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
        match.describe(playmat);
        match.completePlayers();
        return match;
    }

    /// <summary>Puts the player's own account first, if they are one of the two.</summary>
    /// <exception cref="ArgumentException">There aren't two different players.</exception>
    public static (AccountID Player1, AccountID Player2) SortPlayerIDs(IReadOnlyList<AccountID> players, AccountID self) => players switch
    {
        [null, _] or [_, null] => throw new ArgumentException("Null Player AccountID", nameof(players)),
        [var first, var second] when first != second => second == self ? (second, first) : (first, second),
        _ => throw new ArgumentException("Expecting 2 players.", nameof(players)),
    };

    /// <summary>Brings all up to date with what the server describes. What is still there stays the same object, which views keep.</summary>
    public void Reinitialize(SerializedEntity newPlaymat) => reinitialize(() => describe(newPlaymat));

    /// <summary>Brings all up to date with another copy of the same match.</summary>
    public void Reinitialize(EntityComponent otherPlaymat) => reinitialize(() => initialize(otherPlaymat));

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

            // The match as it is knows of it before the player sees it.
            Art.PaintAhead(entity.GetOne<ImageLookup>().ImageName ?? "");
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

    private void describe(SerializedEntity playmat)
    {
        initialize(playmat);

        // The server tells the stack from the top, but the newest spell lies last.
        foreach (var spell in Stack?.Children.Reverse().ToArray() ?? [])
        {
            Stack!.AddChild(spell);
        }
    }

    private void reinitialize(Action describeAnew)
    {
        var known = All.Values.ToArray();
        temporary.Clear();

        foreach (var entity in known)
        {
            entity.RemoveAllChildren();
            entity.ResetAttributes();
        }

        describeAnew();
        completePlayers();

        foreach (var entity in known)
        {
            if (entity != Playmat && !entity.HasAncestor(Playmat))
            {
                Remove(entity.EntityID);
            }
        }

        OnPlaymatInitialized?.Invoke();
    }

    private void completePlayers()
    {
        var isOwnNamed = Finder.TryFind(out CurrentMatch? current) && current.Settings.LocalizePlayer1Name;

        foreach (var player in new[] { Player1.Player, Player2.Player }.OfType<EntityComponent>())
        {
            // Names are other people's words, but for those that the game itself gives.
            var hasOwnName = player.GetAttribute(VantrelAttributes.ScreenNameID).Value == OwnNames
                || (isOwnNamed && player == Player1.Player);

            if (!hasOwnName && player.GetAttribute(VantrelAttributes.Name).Value is { } name)
            {
                player.SetAttribute(VantrelAttributes.Name, new UnlocalizedText(name.Words));
            }

            if (!player.Has<AvatarData>())
            {
                EntityData.AddPlayer(player);
            }
        }
    }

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
            default: throw new InvalidOperationException(
                $"Unexpected child of Playmat. {entity.EntityName} {entity.GetAttribute(VantrelAttributes.Name).Value?.ID}");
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
