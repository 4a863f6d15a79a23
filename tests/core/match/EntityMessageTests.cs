/*
 * Checks how messages about entities are turned into moves, and how commands treat attributes they
 * do not know. The first two tests need only the messages themselves, while the last needs a
 * headless game with an EntitiesProvider, filled from the small Things class below.
 */
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.testing;

namespace vrk.core.tests.match;

public sealed class EntityMessageTests
{
    [Fact]
    public void EntityOfAGameState_AppearsWithAllBelowIt()
    {
        EntityID[] ids = [.. Enumerable.Range(0, 4).Select(_ => new EntityID(Guid.NewGuid()))];
        var card = new SerializedEntity { EntityID = ids[1], ParentID = ids[0], Children = [new SerializedEntity { EntityID = ids[2] }] };

        // The card's parent becomes the source and the second argument the destination. Each child
        // is materialized in turn with the card as its destination, so ids[2] goes to ids[1].
        var shown = new MaterializeEntity(card, ids[3]);

        Assert.Equal((ids[0], ids[3], 300), (shown.SourceID, shown.DestinationID, shown.AnimDuration));
        Assert.Equal((ids[2], ids[1]), (shown.Children![0].EntityID, shown.Children[0].DestinationID));
        Assert.Empty(shown.Children[0].Children!);

        // There is no presentation move until a pile is set; then the move takes the card itself
        // to that pile.
        Assert.Null(shown.GetPresentationMove());
        shown.PresentationPileID = ids[2];
        Assert.Equal((ids[1], ids[2]), (shown.GetPresentationMove()!.EntityID, shown.GetPresentationMove()!.DestinationID));
    }

    [Fact]
    public void UnknownPosition_IsMinusOne()
    {
        // The empty value gives neither a position nor a duration, so the defaults of -1 and 300
        // show.
        var gone = JSON.Deserialize<DematerializeEntity>("""{"name": "DematerializeEntity", "value": {}}""")!.GetEntityMoved();
        var hidden = new EntityMovedWithoutID { PositionInParent = 2, SourceID = new EntityID(Guid.Empty) }.GetEntityMoved();

        Assert.Equal((-1, 300), (gone.PositionInParent, gone.AnimDuration));
        Assert.Equal((2, null), (hidden.PositionInParent, hidden.EntityID));
    }

    /// <summary>The server may be newer than the game.</summary>
    [Fact]
    public void UnknownAttributes_ChangeNothing()
    {
        using var game = new HeadlessGame();
        var (match, card) = (new Things(), new EntityID(Guid.NewGuid()));
        // The card has to be added and introduced before the provider gets the match, so that the
        // commands find an entity with an empty set of attributes.
        match.Playmat = match.Add(card, owningPlayerID: null, parentEntityID: null);
        match.Introduce(card, "Card", new MutableAttributes().AsReadOnly);
        game.AddService<EntitiesProvider>().Initialize(match);

        // The messages name an entity but no attribute. MoveNext returning false means the command
        // is over at its first step, without throwing.
        Assert.False(new AttributeModifiedCommand(new AttributeModified { EntityID = card }).MoveNext());
        Assert.False(new AttributeRemovedCommand(new AttributeRemoved { EntityID = card }).MoveNext());
    }

    /// <summary>
    /// The least that Entities needs: each entity begins without attributes, and its introduction
    /// does nothing further.
    /// </summary>
    private sealed class Things : Entities
    {
        protected override EntityComponent createEntity(EntityID id, AccountID? owningPlayerID) => new(id, new MutableAttributes());

        protected override void introduce(EntityComponent entity)
        {
        }
    }
}
