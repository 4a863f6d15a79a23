/*
 * Checks how long the opening news count as seen, and that another stored version makes the game
 * count as new again.
 */
using vantrel.login;
using vantrel.preferences;

namespace vantrel.tests.login;

public sealed class NewsTimesTests
{
    [Fact]
    public void News_WaitForAnotherDay_OrAnotherVersionOfTheGame()
    {
        using var game = new SignedInGame();
        Assert.False(PostLoginTransition.OpeningViewedToday);

        PostLoginTransition.UpdatePostLoginLastViewedTime();
        // The frame lasts 82,800 seconds. With the 3,601 of the next one that makes 86,401, one
        // second more than a day.
        game.RunFrame(23 * 3600);
        Assert.True(PostLoginTransition.OpeningViewedToday);
        game.RunFrame((1 * 3600) + 1);
        Assert.False(PostLoginTransition.OpeningViewedToday);

        // Asking also notes the version, so the first call yields false and the second true.
        Assert.Equal((false, true), (PostLoginTransition.HasSeenCurrentClientVersion(), PostLoginTransition.HasSeenCurrentClientVersion()));
        Prefs.Instance.LastViewedClientVersion.Set("1.0");
        Assert.False(PostLoginTransition.HasSeenCurrentClientVersion());
    }
}
