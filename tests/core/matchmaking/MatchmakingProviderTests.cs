/*
 * Asks for matches with a certain opponent and checks how the state of the request follows the
 * server's messages. The constructor joins provider, source and fake session and connects them;
 * each test then makes a request and plays the server with Receive. The path in MatchRequestSent
 * is the server's name for the request, and later messages and the cancellation refer to it.
 */
using vrk.core.account;
using vrk.core.decks;
using vrk.core.errors;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.testing;

namespace vrk.core.tests.matchmaking;

public sealed class MatchmakingProviderTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly MatchmakingProvider matchmaking;

    public MatchmakingProviderTests()
    {
        session = game.AddService<FakeSession>();
        matchmaking = game.AddService<MatchmakingProvider>();
        matchmaking.SetSource(new ZarnMatchmakingSource(session));
        session.Connect();
    }

    public void Dispose() => game.Dispose();

    /// <summary>By what the server says of a request that it calls "7".</summary>
    [Theory]
    [InlineData("""MatchRequestRejected","value":{"path":"7"}""", Statuses.Canceled, true, 0)]
    [InlineData("""MatchRequestCancelled","value":{"path":"7"}""", Statuses.Canceled, false, 0)]
    [InlineData("""MatchRequestRejected","value":{"path":"8"}""", Statuses.Waiting, false, 0)]
    [InlineData(
        """MatchRequestWithSpecificClientFailed","value":{"failureType":{"id":"RequestMatchWithSpecificClientError.OpponentNotOnline"}}""", Statuses.Error,
        false, 2520013)]
    [InlineData("""ObserveGameError","value":{"error":{"id":"no"}}""", Statuses.Error, false, 2520019)]
    public void OtherPlayer_CanRefuse(string answer, Statuses status, bool isRejected, int error)
    {
        var state = matchmaking.RequestMatch(new RequestMatchWithSpecificClient(new AccountID(Guid.NewGuid()), new SerializableDeck(), matchOptions: null));
        session.Receive("""{"name":"MatchRequestSent","value":{"path":"7"}}""");
        // The answer begins inside the quotes of the name and lacks the outermost closing brace;
        // both are supplied here.
        session.Receive($$"""{"name":"{{answer}}}""");
        // A refusal counts as canceled and sets Rejected as well, a cancellation does not. One for
        // path "8" concerns another request, so this one goes on waiting.
        Assert.Equal((status, isRejected, error), (state.Status, state.Rejected, state.Error.Code));
    }

    /// <summary>On a slow line a cup can call them away in that very moment, and the friend would wait for nobody.</summary>
    [Fact]
    public void WhoeverGivesUpAFriend_BeforeTheServerHasAnswered_TakesThemBackOnceItHas()
    {
        matchmaking.RequestMatch(new RequestMatchWithSpecificClient(new AccountID(Guid.NewGuid()), new SerializableDeck(), matchOptions: null));
        // Without a path there is nothing to name in a cancellation, so it is refused for now.
        Assert.False(matchmaking.TryCancelRequest());
        // Ends the request on this side only. The provider has to remember it, for the path that
        // arrives next is what lets it send the cancellation.
        matchmaking.TerminateRequest(new ErrorInfo { Code = 1 });
        session.Receive("""{"name":"MatchRequestSent","value":{"path":"7"}}""");
        Assert.Equal("7", Assert.IsType<CancelMatchRequestWithSpecificClient>(session.Written[^1]).Path);
    }

    /// <summary>Whoever gets ready as their call ends can hear both that the match is gone and that they may not play it.</summary>
    [Fact]
    public void WhatIsRefusedTwice_HasFailedByTheFirstReason()
    {
        var state = matchmaking.RequestMatch(new RequestMatchWithSpecificClient(new AccountID(Guid.NewGuid()), new SerializableDeck(), matchOptions: null));
        session.Receive("""{"name":"GameDoesNotExist","value":{}}""");
        session.Receive("""{"name":"ObserveGameError","value":{"error":{"id":"no"}}}""");
        // ObserveGameError alone would give 2520019, as in the cases above. The frame gives a late
        // change time to show before the first reason is checked.
        game.RunFrame();
        Assert.Equal(2520016, state.Error.Code);
    }
}
