/*
 * Checks that BundleLoaderQueueTips swaps the key of the Text beside it once intervalTime seconds
 * have passed.
 */
using vrk.engine.drawing;

namespace vantrel.match.tests.tips;

public sealed class BundleLoaderQueueTipsTests
{
    [Fact]
    public void Tips_TakeTurns()
    {
        using var game = new HeadlessGame();
        var text = game.Build<Text>("<Text/><BundleLoaderQueueTips tipLocStrings='first, second' intervalTime='1'/>");
        game.RunFrame();
        // Either tip may come first, so the test goes by the one it finds.
        var (shown, other) = text.Key == "first" ? ("first", "second") : ("second", "first");
        Assert.Equal(shown, text.Key);

        game.RunFrame(0.9);
        Assert.Equal(shown, text.Key);
        game.RunFrame(0.2);
        Assert.Equal(other, text.Key);
    }
}
