using vantrel.login;
using vantrel.navigation;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.engine.ui;

namespace vantrel.tests.login;

public sealed class LostLineTests
{
    /// <summary>A cup waits for nobody, whoever plays the opponent.</summary>
    [Fact]
    public void WhoeverIsCutOffFromACup_ReadsThatTheirMatchGoesOn()
    {
        using var game = new SignedInGame("lantern-cup", nameof(VtrScenes.Landing)) { ExpectsErrors = true };
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        Assert.False(Finder.FindOrThrow<CurrentMatch>().IsPVPGame);

        SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.Error);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login, HeadlessGame.FrameTime);
        game.Settle();
        var told = string.Join(" | ", game.Texts());
        Assert.Contains("Your match goes on: press OK soon.", told);
    }
}
