/*
 * Checks that MatchConfiguration hands out its configurations again and again without traces of
 * their last use. PrimeConfigurations starts the lending over, after which GetConfiguration
 * returns the same objects in the same order. The test describes a fresh one, changes it, has it
 * lent again and compares.
 */
using vantrel.cards.zoom;
using vantrel.match.views;
using vrk.core.data;
using vrk.core.ui.space;

namespace vantrel.match.tests.views;

public sealed class MatchConfigurationTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Somebody who only greys a card must not show it, least of all where another card was in the last frame.</summary>
    [Fact]
    public void NothingIsLeft_OfTheCardThatAConfigurationWasForBefore()
    {
        var factory = game.Add<MatchConfiguration>();
        var fresh = factory.GetConfiguration().ToString() + describe(lend(factory));
        factory.PrimeConfigurations();
        // Skips the first configuration, so that card is the second. The same is done after the
        // next priming, or another object would come back.
        factory.GetConfiguration();
        var card = lend(factory);
        (card.Show, card.Transform, card.Mode) = (true, GlobalTransform.IdentityTransform, DisplayMode.Invisible);
        (card.ColliderDisabled, card.Parent, card.Hintable) = (true, factory.Transform, false);
        (card.OpponentInteracting, card.tintColor, card.GrayConfig!.Gray) = (true, Color.White, 1);
        (card.SelectableData!.Interactable, card.SelectableData.AutoSelect, card.MotionData!.AtRest) = (false, true, false);
        card.MOZConfig!.Type = MOZType.Replace;
        card.MOZConfig.SourceTags.Add("hand");
        // Cloned while changed: the reset below must not reach the copy, nor its GrayConfig,
        // MOZConfig and list of tags.
        var copy = (VantrelMatchConfiguration)card.Clone();

        factory.PrimeConfigurations();
        factory.GetConfiguration();
        Assert.Same(card, lend(factory));
        Assert.Equal(fresh, card.ToString() + describe(card));

        Assert.Equal((true, 1, MOZType.Replace), (copy.Show, copy.GrayConfig!.Gray, copy.MOZConfig!.Type));
        Assert.Equal(["hand"], copy.MOZConfig.SourceTags);
    }

    private static VantrelMatchConfiguration lend(MatchConfiguration factory) => (VantrelMatchConfiguration)factory.GetConfiguration();

    /// <summary>
    /// Only what is named here is compared. A new property needs a place here and a changed value
    /// in the test, or its reset goes unchecked. The tags are joined because a list does not print
    /// its items.
    /// </summary>
    private static string describe(VantrelMatchConfiguration card) =>
        $"{card.Show} {card.Transform} {card.Mode} {card.ColliderDisabled} {card.Parent} {card.Hintable} {card.OpponentInteracting} {card.tintColor} "
        + $"{card.GrayConfig!.Gray} {card.SelectableData} {card.MotionData!.AtRest} {card.MOZConfig} {string.Join(' ', card.MOZConfig!.SourceTags)}";
}
