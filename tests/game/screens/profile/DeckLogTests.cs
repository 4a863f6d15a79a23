/*
 * Checks how answers with the details of a match find the requests that wait for them, and how the
 * last turn of a match becomes a turn of the player. The answers made here name no match, so only
 * their order pairs them with the requests. Each test starts with a connected session; it sends
 * requests through ask and then hands in the answers itself.
 */
using vantrel.profile.history;
using vrk.core.match;

namespace vantrel.tests.profile;

public sealed class DeckLogTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;

    public DeckLogTests()
    {
        session = game.AddService<FakeSession>();
        session.Connect();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnswersComeInTheOrderOfTheQuestions_AlsoIfOneIsNoLongerOfInterest()
    {
        var (first, second) = (ask(), ask());
        // The interrupted request keeps its place in the row: it uses up the first answer, and the
        // second answer goes to the second request.
        first.Interrupted();
        var (late, own) = (new DetailedGameHistory(), new DetailedGameHistory());
        session.Receive(late);
        Assert.False(first.Initialized || second.Initialized);

        session.Receive(own);
        Assert.Same(own, second.GameHistory);
    }

    /// <summary>Otherwise each deck of the next session would be taken for the one before it.</summary>
    [Fact]
    public void QuestionOfAnEndedSession_WaitsForNoAnswer()
    {
        var lost = ask();
        session.Disconnect();
        Assert.True(lost.WasInterrupted);

        session.Connect();
        var (next, answer) = (ask(), new DetailedGameHistory());
        session.Receive(answer);
        Assert.Same(answer, next.GameHistory);
    }

    /// <summary>
    /// Half of the turns, rounded up, fits each row: 7 gives 4, 8 gives 4 whoever went first, and 1
    /// gives 1 even to the player who went second.
    /// </summary>
    [Theory]
    [InlineData(7, true, 4)]
    [InlineData(8, true, 4)]
    [InlineData(8, false, 4)]
    [InlineData(1, false, 1)]
    public void Match_EndsInATurnOfThePlayer(int turns, bool wentFirst, int own) =>
        Assert.Equal(own, new MatchHistoryData(new MatchHistoryItem { TurnEnd = turns, PlayerWentFirst = wentFirst }).TurnEnd);

    private static AsyncGetDetailedGameHistory ask()
    {
        var request = new AsyncGetDetailedGameHistory(new GameID(Guid.NewGuid()));
        request.Request();
        return request;
    }
}
