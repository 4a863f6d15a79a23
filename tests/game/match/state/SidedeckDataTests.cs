/*
 * Checks what SidedeckData of the current match holds between games: wins per player, who is
 * ready, and how near the end of the selection time is. The constructor adds the services and then
 * reports a found match, which gives the tests their SidedeckData. After that the tests change it
 * only through commands and a selection node, as the game does.
 */
using vantrel.match.end;
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.match.selection.messages;
using vantrel.match.selection.nodes;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.nodes;
using vrk.core.matchmaking.messages;

namespace vantrel.match.tests.state;

/// <summary>What is known between two games of a match.</summary>
public sealed class SidedeckDataTests : IDisposable
{
    private static readonly AccountID ann = new(Guid.NewGuid());
    private static readonly AccountID bob = new(Guid.NewGuid());

    private readonly HeadlessGame game = new();
    private readonly CurrentMatch match;

    public SidedeckDataTests()
    {
        game.AddService<FakeSession>();
        game.AddService<CommandExecutor>();
        match = game.AddService<CurrentMatch>();
        // PlayerWonList names the winner of each earlier game, so ann, bob, ann makes two wins for
        // ann and one for bob.
        match.MatchFound(new MatchFound
        {
            GameID = new GameID(Guid.NewGuid()),
            GameOptions = { ["gameHandler"] = "VantrelOneVsOne", ["PlayerWonList"] = $"""["{ann}", "{bob}", "{ann}"]""" },
        });
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void GamesWon_AndWhoIsReady()
    {
        var won = match.SidedeckData!.GetOne<WinLossData>().WinnerMap;
        Assert.Equal((2, 1), (won[ann], won[bob]));
        CommandUtil.Execute(new EndMatchGame(new MatchGameEnded { GameID = match.GameID, WinnerList = [bob] }));
        // The map is the one fetched before the command, so the win must be added to it in place.
        Assert.Equal((2, 2), (won[ann], won[bob]));

        tell(ann, ready: true);
        tell(bob, ready: true);
        // The last word of a player counts: ann takes hers back, and only bob is left.
        tell(ann, ready: false);
        Assert.Equal([bob], match.SidedeckData!.GetOne<SidedeckReadyData>().ReadyPlayers);
    }

    [Theory]
    [InlineData(10, 0)]
    [InlineData(30, 0.5f)]
    [InlineData(50, 1)]
    public void LastSeconds_RunOut(double waited, float warning)
    {
        // OfferLength is in milliseconds and runs from entering the node; the 5000 of CurrentTime
        // take nothing off. After 30 seconds 10 of the 40 are left, half of the last 20, hence
        // 0.5. After 10 seconds the warning has not begun, and after 50 it stays at 1.
        new VantrelSideboardSelectionNode(
            new VantrelSideboardSelectionRequired { CurrentTime = 5000, OfferLength = 40_000 }, new SelectionNodeFactory()).Enter(fromCancel: false);
        game.RunFrame(waited);
        Assert.Equal(warning, match.SidedeckData!.GetOne<SidedeckTimerData>().PercentOfWarning(20), 0.01f);
    }

    private static void tell(AccountID player, bool ready) =>
        CommandUtil.Execute(new SidedeckingPlayerReadyStateCommand(new SidedeckingPlayerReadyState { AccountID = player, Ready = ready }));
}
