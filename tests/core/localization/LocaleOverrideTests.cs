/*
 * Builds a button and a destroying component from markup under one language, presses the button
 * and lists the children that are still active. An override for the language replaces the button's
 * default event, while the destroying component acts only where an override matches.
 */
using vrk.testing;

namespace vrk.core.tests.localization;

public sealed class LocaleOverrideTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(TextLocalization.Locale.de_DE, "other, german")]
    [InlineData(TextLocalization.Locale.tr_TR, "usual")]
    [InlineData(TextLocalization.Locale.en_US, "usual, other")]
    public void Language_DecidesWhatIsThere_AndWhatAButtonDoes(TextLocalization.Locale language, string expected)
    {
        TextLocalization.CurrentLocale = language;
        var button = game.Build<LocaleOverrideButtonClick>(
            """
            <LocaleOverrideButtonClick defaultEvent='@usual.SetActive(true)'>
              <Overrides><LocaleOverride overrideOption='de_DE' overrideEvent='@german.SetActive(true)'/></Overrides>
            </LocaleOverrideButtonClick>
            <LocaleOverrideDestroyObject id='without'>
              <Overrides><LocaleOverride overrideOption='tr_TR' overrideEvent='@without.DestroyObject(@other)'/></Overrides>
            </LocaleOverrideDestroyObject>
            <Object id='usual' active='false'/><Object id='other'/><Object id='german' active='false'/>
            """);
        game.RunFrame();
        button.Invoke();
        // Names come in child order, which is the order of the Object elements in the markup.
        var there = Enumerable.Range(0, button.Transform.ChildCount).Select(button.Transform.GetChild).Where(static one => one.Object.ActiveSelf);
        Assert.Equal(expected, string.Join(", ", there.Select(static one => one.Object.Name)));
    }
}
