/*
 * Checks the colours that stand for digits in the watermark, and that the watermark is visible
 * only while the account has the attribute for it.
 */
using vantrel.cards.archetypes;
using vantrel.navigation;
using vantrel.watermark;
using vrk.core.account;

namespace vantrel.tests.watermark;

public sealed class WatermarkTests
{
    /// <summary>
    /// One step is 0.1875. Digit 5 is five steps of red (0.9375), 6 begins again with one step of
    /// green, and 15 is five steps of blue.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 0.1875, 0, 0)]
    [InlineData(5, 0.9375, 0, 0)]
    [InlineData(6, 0, 0.1875, 0)]
    [InlineData(15, 0, 0, 0.9375)]
    public void Digits_HaveColorsOfTheirOwn(int digit, float red, float green, float blue) =>
        Assert.Equal(new Color(red, green, blue), WatermarkTexture.ColorOf(digit));

    [Fact]
    public void Watermark_ShowsToThoseWhoAreToHaveIt()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var watermark = game.Find<WatermarkTexture>();
        Assert.False(watermark.Object.ActiveInHierarchy);

        AccountProvider.Find().Account.UpdateWith([VantrelAttributes.ViewWatermark.Factory(true)]);
        game.RunFrames(2);
        Assert.True(watermark.Object.ActiveInHierarchy);
        Assert.Equal(new Vector2(32, 16), watermark.Watermark!.Size);

        // Signing out takes the attribute away with the account, so the watermark has to go too.
        AccountProvider.Find().Clear();
        game.RunFrame();
        Assert.False(watermark.Object.ActiveInHierarchy);
    }
}
