/*
 * Takes one Text through its life with a key. It shows the bare key while the localizer has no
 * text, and follows new texts for as long as its value comes from the key.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.localization;

public sealed class KeyedTextTests
{
    [Fact]
    public void TextWithAKey_FollowsTheLanguage_UntilItSaysSomethingElse()
    {
        using var game = new HeadlessGame();
        var text = game.Add<Text>();
        text.Key = "menu.quit";
        Assert.Equal("menu.quit", text.Value);

        // The text holds a literal <br>, which must reach Value as a line break.
        L.Localizer.SetPairs([KeyValuePair.Create("menu.quit", "Quit<br>now")]);
        game.RunFrame();
        Assert.Equal("Quit\nnow", text.Value);
        var copy = text.Copy();
        Assert.Equal(("menu.quit", "Quit\nnow"), (copy.Key, copy.Value));
        var width = text.Measure(LayoutAxis.Horizontal);

        // The texts change while the object is inactive, so activation itself has to fetch the new
        // one; no frame runs before the check.
        text.Object.SetActive(false);
        L.Localizer.SetPairs([KeyValuePair.Create("menu.quit", "Beenden und nach Hause")]);
        text.Object.SetActive(true);
        Assert.Equal("Beenden und nach Hause", text.Value);
        Assert.True(text.Measure(LayoutAxis.Horizontal).Preferred > width.Preferred);

        text.Value = "Ann";
        L.Localizer.SetPairs([KeyValuePair.Create("menu.quit", "Quitter")]);
        game.RunFrame();
        // The copy kept its own key, so it still follows the language after the first text has
        // stopped.
        Assert.Equal(("Ann", "Quitter"), (text.Value, copy.Value));
    }
}
