/*
 * Covers how localizable texts are read from JSON, compared and written, and how variables are put
 * into them. The tests that use L or the log hold a HeadlessGame, while plain reading needs none.
 * Replacement goes from named tokens to the choice of a word form by number.
 */
using vrk.testing;

namespace vrk.core.tests.localization;

public sealed class LocalizableTextTests
{
    /// <summary>
    /// A string and an object give equal results. The property name may differ in case, an id
    /// nested deeper is passed over, and null textVars count as none.
    /// </summary>
    [Theory]
    [InlineData("\"$$card.ash$\"")]
    [InlineData("""{"id": "card.ash"}""")]
    [InlineData("""{"deep": {"id": "no"}, "ID": "card.ash", "textVars": null}""")]
    public void Text_IsReadFromItsKey(string text)
    {
        var read = JSON.Deserialize<LocalizableText>(text)!;

        Assert.Equal(new LocalizableText("card.ash"), read);
        // HasId ignores both the case and the enclosing dollars, and writing gives the bare id.
        Assert.True(read.HasId("$CARD.Ash$"));
        Assert.Equal("""{"id":"card.ash"}""", JSON.ToJSON(read));
    }

    /// <summary>People's names come where keys do.</summary>
    [Fact]
    public void WhatIsNoKey_KeepsItsDollars()
    {
        using var game = new HeadlessGame();
        L.Localizer.SetPairs([KeyValuePair.Create("card.ash", "Ash")]);
        // Only a text with dollars at both ends is a key; one leading dollar belongs to the name.
        Assert.Equal(["Ash", "$niper"], new[] { "$card.ash$", "$niper" }.Select(static text => new LocalizableText(text).DisplayText));
    }

    [Fact]
    public void Variables_TakeThePlaceOfTokens()
    {
        using var game = new HeadlessGame();
        // [a] becomes its list joined with commas. [b] loses its dollars and brings in another
        // [c], which still becomes 5, so strings must go in before numbers. [d] has no variable,
        // so it stays and causes the warning.
        const string text =
            """{"id": "[a] [b] [c] [d]", "textVars": {"numberMap": {"[c]": 5}, "stringMap": {"[b]": "$x[c]$"}, "varMap": {"[a]": ["p", "q"]}}}""";

        Assert.Equal("p, q x5 5 [d]", JSON.Deserialize<LocalizableTextVariables>(text)!.DisplayText);
        Assert.Equal(["Warning: WARNING: string may contain unreferenced token(s): p, q x5 5 [d]"], game.Log);
        Assert.Equal("key", JSON.Deserialize<LocalizableTextVariables>("\"key\"")!.ID);
        // An unknown property and a missing id both make reading fail.
        Assert.Throws<InvalidOperationException>(() => JSON.Deserialize<LocalizableTextVariables>("""{"id": "a", "x": 1}"""));
        Assert.Throws<InvalidOperationException>(() => JSON.Deserialize<LocalizableTextVariables>("""{"textVars": {}}"""));
    }

    /// <summary>
    /// With two forms only 1 takes the first, so 21 gives wins. With three, 21 goes with 1, while
    /// 11 and 112 take the last form despite their final digits.
    /// </summary>
    [Theory]
    [InlineData(1, "1 win, 1 победа")]
    [InlineData(3, "3 wins, 3 победы")]
    [InlineData(11, "11 wins, 11 побед")]
    [InlineData(21, "21 wins, 21 победа")]
    [InlineData(112, "112 wins, 112 побед")]
    public void Numbers_HaveTheirFormOfTheWordsBehindThem(int number, string expected)
    {
        using var game = new HeadlessGame();
        Assert.Equal(expected, new TextVariables("[wins]", number).Apply("[wins:win|wins], [wins:победа|победы|побед]"));
    }
}
