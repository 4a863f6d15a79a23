/*
 * Opens the toolkit page in German and works its buttons, toggles, sliders and fields, then reads
 * what the labels show. The locale is set before the click on "Values", so the page is already
 * German when it opens. The purse starts at 1000 and each sale adds 250, counted up over many
 * frames rather than at once.
 */
using System.Globalization;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.ui.values;

/// <summary>Plays the page of test/Toolkit on which values follow their data, as a player does.</summary>
public sealed class ValuesPageTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public ValuesPageTests()
    {
        game.Open("test/Toolkit");
        TextLocalization.CurrentLocale = TextLocalization.Locale.de_DE;
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Values"));
    }

    public void Dispose() => game.Dispose();

    /// <summary>In German a thousand has a full stop, so nothing may be read back from the label.</summary>
    [Fact]
    public void Number_CountsToItsNewValue_AndFromWhereItIsToAnother()
    {
        press("Sell");
        game.RunFrames(20);
        // After 20 frames the count is under way: past 1000, but not yet at 1250.
        Assert.InRange(purse(), 1001, 1249);

        press("Sell");
        // Taken in the middle of the first count. The second must go on from here to 1500, neither
        // jumping to 1250 nor starting over.
        var shown = purse();
        game.RunFrames(20);
        Assert.InRange(purse(), shown + 1, 1499);
        game.RunFrames(90);
        Assert.Equal(1500, purse());
        Assert.Equal("", game.Texts("Nets").Single());
    }

    [Fact]
    public void Number_IsTheNewOne_WhereTheCountWentOutOfSight()
    {
        press("Sell");
        game.RunFrames(20);
        var place = game.Find<Transform>("Purse").Object;
        place.SetActive(false);
        game.RunFrames(2);
        // No frame runs between this and the reading, so the label must have the final 1250 at
        // once, not the number at which the count was hidden.
        place.SetActive(true);
        Assert.Equal(1250, purse());
    }

    /// <summary>A day in German has 24 hours until the player wants it otherwise.</summary>
    [Fact]
    public void Clock_FollowsTheTime_TheLanguageAndTheChosenForm()
    {
        var now = game.Host.Now;
        // One single frame that lasts three hours, given in seconds.
        game.RunFrame(3 * 3600);
        Assert.Equal(now.AddHours(3).ToString("HH:mm", CultureInfo.InvariantCulture), game.Texts("Clock").Single());

        game.Input.Click(game.Find<Toggle>("Long"));
        // Only the beginning is compared, which leaves open what follows the minutes.
        Assert.StartsWith(now.AddHours(3).ToString("h:mm", CultureInfo.InvariantCulture), game.Texts("Clock").Single());
    }

    [Fact]
    public void Captain_ShowsWithAllThatIsKnown()
    {
        Assert.Contains("Maren", game.Texts("Captain"));
        press("Relieve");
        press("Relieve");
        Assert.Contains("Ilka", game.Texts("Captain"));
        Assert.Contains("Says nothing.", game.Texts("Captain"));
        Assert.False(game.Find<Art>("Captain").Enabled);
    }

    [Fact]
    public void Letter_IsWrittenAsFarAsTheQuillHasCome()
    {
        // At 0.06 six characters are written, so the text breaks off within a word.
        game.Find<Slider>("Quill").Value = 0.06f;
        game.RunFrame();
        Assert.Contains("The wi", game.Texts("Letter"));

        game.Input.Click(game.Find<Toggle>("Seal"));
        Assert.Contains("Sealed", game.Texts("Letter"));
    }

    [Fact]
    public void WebPage_OpensOnceBothNamesAreThere_InThePlayersLanguage()
    {
        var button = game.Find<Button>("Write");
        game.Find<InputField>("Name").Text = "Maren";
        // One name alone doesn't free the button.
        Assert.False(button.Interactable);

        game.Find<InputField>("Ship").Text = "Gull";
        game.Input.Click(button);
        Assert.Equal("https://example.com/de_DE/harbour", Assert.Single(game.Host.Machine.WebPages));
    }

    /// <summary>
    /// Several texts lie under the purse, and the number is the first that begins with a digit. It
    /// is read in the current culture, or the full stop in 1.250 would be taken for a decimal
    /// point.
    /// </summary>
    private int purse() => int.Parse(game.Texts("Purse").First(static text => char.IsDigit(text[0])), NumberStyles.Number, CultureInfo.CurrentCulture);

    private void press(string name) => game.Input.Click(game.Find<Button>(name));
}
