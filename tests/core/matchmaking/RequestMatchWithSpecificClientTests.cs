/*
 * Checks the JSON of a match request and of its cancellation, which can be made only once the
 * request has been given a path.
 */
using vrk.core.account;
using vrk.core.decks;
using vrk.core.matchmaking.messages;

namespace vrk.core.tests.matchmaking;

public sealed class RequestMatchWithSpecificClientTests
{
    [Fact]
    public void MatchRequest_CanBeCancelledOnceItHasAPath()
    {
        var deck = new SerializableDeck { Name = "Ash" };
        var opponent = new AccountID(Guid.Empty);
        var request = new RequestMatchWithSpecificClient(opponent, deck, null);

        Assert.Equal("Cannot cancel match request before path is set", Assert.Throws<InvalidOperationException>(request.GetCancelMessage).Message);
        // Stands for the name the server gives the request; the cancellation carries it.
        request.Path = "a/b";

        Assert.Equal("""{"name":"CancelMatchRequestWithSpecificClient","value":{"path":"a/b"}}""", JSON.ToJSON(request.GetCancelMessage()));
        // The path is set by now, yet it is not part of the request, and neither are match options
        // that are null.
        Assert.Equal(
            $$$"""{"name":"RequestMatchWithSpecificClient","value":{"deck":{{{JSON.ToJSON(deck)}}},"opponentID":"{{{opponent}}}"}}""",
            JSON.ToJSON(request));
    }
}
