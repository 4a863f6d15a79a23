using vantrel.match.observing;
using vrk.core.account;
using vrk.core.zarnServer;
using vrk.engine.drawing;

namespace vantrel.match.tests.observing;

public sealed class ObserverTests
{
    [Fact]
    public void Player_SeesHowManyWatch()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Board");
        game.RunFrames(3);
        var (first, second) = (new AccountID(Guid.NewGuid()), new AccountID(Guid.NewGuid()));
        Assert.Null(seen(game));

        tell(new BeingObservedBy { Players = [first, second] });
        Assert.Equal("(2)", seen(game));
        tell(new BeingObservedBy { Players = [first] });
        tell(new StopBeingObservedBy { Players = [second, new AccountID(Guid.NewGuid())] });
        Assert.Equal("(1)", seen(game));
        tell(new StopBeingObservedBy { Players = [first] });
        Assert.Null(seen(game));

        void tell(VRKEvent message)
        {
            SessionProvider.Find().DispatchOfflineMessage(message);
            game.RunFrame();
        }
    }

    private static string? seen(HeadlessGame game) => game.Find<Text>("Count") is { Object.ActiveInHierarchy: true } count ? count.Value : null;
}
