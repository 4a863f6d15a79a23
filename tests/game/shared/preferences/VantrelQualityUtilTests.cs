/*
 * Checks which quality levels each kind of device offers, which one a stored choice leads to and
 * which engine level is then set. Device and machine facts are set first, because Apply and the
 * choices depend on them.
 */
using vantrel.preferences;

namespace vantrel.tests.preferences;

public sealed class VantrelQualityUtilTests
{
    /// <summary>
    /// "Auto" gives the last choice on offer. The engine level does not follow the order of the
    /// choices: MobileHigh is 1 and MobileMedium 2, and the latter still counts as low quality.
    /// </summary>
    [Theory]
    [InlineData("Desktop", true, "Auto", "Low, High", "High", 1, false)]
    [InlineData("Desktop", true, "Low", "Low, High", "Low", 0, true)]
    [InlineData("Tablet", true, "Auto", "MobileLow, MobileMedium, MobileHigh", "MobileHigh", 1, false)]
    [InlineData("Tablet", true, "MobileMedium", "MobileLow, MobileMedium, MobileHigh", "MobileMedium", 2, true)]
    [InlineData("Phone", false, "Auto", "MobileLow", "MobileLow", 0, true)]
    public void EachKindOfDevice_HasItsLevels(string device, bool hasCard, string stored, string choices, string chosen, int level, bool isLow)
    {
        using var game = new HeadlessGame();
        game.Host.Options["device"] = device;
        game.Host.Machine.Facts = game.Host.Machine.Facts with { HasGraphicsCard = hasCard };

        VantrelQualityUtil.Apply(stored);

        Assert.Equal(
            (choices, chosen, level, isLow),
            (string.Join(
                ", ", VantrelQualityUtil.Choices), VantrelQualityUtil.ChoiceFor(stored), game.Engine.Drawing.QualityLevel, VantrelQualityUtil.IsLowQuality));
    }
}
