/*
 * Checks how messages and records are written to JSON, read from it and turned into one another,
 * above all when parts are missing or malformed. Absent parts become empty values, null or -1, or
 * are left out, while a cancel message without its path is refused with an exception.
 */
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.decks;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;
using vrk.testing;

namespace vrk.core.tests.data;

public sealed class MessageRecordTests
{
    [Fact]
    public void MatchRequest_CanBeCancelledOnceItHasAPath()
    {
        var deck = new SerializableDeck { Name = "Ash" };
        var opponent = new AccountID(Guid.Empty);
        var request = new RequestMatchWithSpecificClient(opponent, deck, null);

        // The cancel message consists of the path alone, so there is nothing to send until that is
        // set.
        Assert.Equal("Cannot cancel match request before path is set", Assert.Throws<InvalidOperationException>(request.GetCancelMessage).Message);
        request.Path = "a/b";

        Assert.Equal("""{"name":"CancelMatchRequestWithSpecificClient","value":{"path":"a/b"}}""", JSON.ToJSON(request.GetCancelMessage()));
        // Three dollar signs make three braces open an inserted value, so the pairs of closing
        // braces in the JSON stay plain text. The path does not appear in the request itself.
        Assert.Equal(
            $$$"""{"name":"RequestMatchWithSpecificClient","value":{"deck":{{{JSON.ToJSON(deck)}}},"opponentID":"{{{opponent}}}"}}""",
            JSON.ToJSON(request));
    }

    [Fact]
    public void Deck_WithoutItsParts_HasEmptyOnes()
    {
        // Parts given as null and parts left out, here the name and the piles, must end up alike.
        var deck = JSON.Deserialize<SerializableDeck>("""{"deckID": null, "attributes": null}""")!;

        Assert.Equal(
            """{"deckID":"00000000-0000-0000-0000-000000000000","deckName":"","attributes":[],"piles":{}}""", JSON.ToJSON(deck));
    }

    [Fact]
    public void EntityOfAGameState_AppearsWithAllBelowIt()
    {
        EntityID[] ids = [.. Enumerable.Range(0, 4).Select(_ => new EntityID(Guid.NewGuid()))];
        // The card ids[1] lies in ids[0] and holds ids[2]; ids[3] is where it is to appear.
        var card = new SerializedEntity { EntityID = ids[1], ParentID = ids[0], Children = [new SerializedEntity { EntityID = ids[2] }] };

        var shown = new MaterializeEntity(card, ids[3]);

        Assert.Equal((ids[0], ids[3], 300), (shown.SourceID, shown.DestinationID, shown.AnimDuration));
        // The child names no parent of its own, so its destination is taken from the card that
        // holds it, ids[1].
        Assert.Equal((ids[2], ids[1]), (shown.Children![0].EntityID, shown.Children[0].DestinationID));
        Assert.Empty(shown.Children[0].Children!);

        // There is no presentation move until a pile is set for it; ids[2] merely serves again as
        // the ID of that pile.
        Assert.Null(shown.GetPresentationMove());
        shown.PresentationPileID = ids[2];
        Assert.Equal((ids[1], ids[2]), (shown.GetPresentationMove()!.EntityID, shown.GetPresentationMove()!.DestinationID));
    }

    [Fact]
    public void UnknownPosition_IsMinusOne()
    {
        // The empty value leaves the position out, and -1 keeps that apart from a position of 0
        // that was sent.
        var gone = JSON.Deserialize<DematerializeEntity>("""{"name": "DematerializeEntity", "value": {}}""")!.GetEntityMoved();
        var hidden = new EntityMovedWithoutID { PositionInParent = 2, SourceID = new EntityID(Guid.Empty) }.GetEntityMoved();

        Assert.Equal((-1, 300), (gone.PositionInParent, gone.AnimDuration));
        Assert.Equal((2, null), (hidden.PositionInParent, hidden.EntityID));
    }

    [Fact]
    public void Guest_HasTheAttributesForTheClient()
    {
        var guest = JSON.Deserialize<GuestAccountInfo>("""{"attributes": {"client": {"ScreenName": "Ash", "GuestAccount": true, "ScreenNameID": 5}}}""")!;

        Assert.Equal(("Ash", true), (guest.ScreenName, guest.GuestAccount));
        // The attribute holds a number where another type is wanted. That shows only when this
        // property is read, so the other attributes stay usable.
        Assert.Throws<InvalidCastException>(() => guest.ScreenNameID);
        Assert.Equal((null, false), (new GuestAccountInfo().ScreenName, new GuestAccountInfo().GuestAccount));
    }

    [Fact]
    public void MalformedToken_IsLeftOut()
    {
        using var game = new HeadlessGame();

        // A token that is itself JSON goes in as an object, not as a quoted string.
        Assert.Equal(
            """{"name":"RegisterGuestAccountWithToken","value":{"accountData":{"a":[1]}}}""",
            JSON.ToJSON(new RegisterGuestAccountWithToken("""{"a": [1]}""")));
        Assert.Equal("""{"name":"RegisterGuestAccountWithToken","value":{}}""", JSON.ToJSON(new RegisterGuestAccountWithToken("sesame")));
        // The single entry comes from the malformed token, whose text must stay out of the log;
        // the well-formed one logs nothing.
        Assert.DoesNotContain("sesame", Assert.Single(game.Log));
    }
}
