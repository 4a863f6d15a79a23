using vantrel.collection.preview;
using vantrel.navigation;
using vrk.core.notifications;
using vrk.engine.ui;

namespace vantrel.tests.collection.preview;

public sealed class DesignChangesTests
{
    [Fact]
    public void ChangedCards_AreShownOnce_OnTheWayHome()
    {
        using var game = new SignedInGame("changed-cards", nameof(VtrScenes.CardChanges));
        Assert.Contains("Cards have changed", game.Texts());
        Assert.Contains("Kiln Hound", game.Texts());

        game.Input.Click(game.Find<Button>("continue"));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
        Assert.DoesNotContain(Notifications.Find().All, static held => held.Payload is CardsChanged);
    }
}
