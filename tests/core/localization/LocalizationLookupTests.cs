/*
 * Exercises the lookup behind L: finding texts by key, formatting arguments into them, and telling
 * readers by a version number that texts have changed. Each test fills L.Localizer through
 * SetPairs or a file and reads back through L or a LocalizedString. The localizer is shared static
 * state, so a HeadlessGame is held for the length of each test.
 */
using vrk.engine.text;
using vrk.testing;

namespace vrk.core.tests.localization;

public sealed class LocalizationLookupTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void KeysStandForThemselves_UntilThereAreTexts()
    {
        Assert.Equal(("menu.quit", false, false), (L.LT("menu.quit"), L.Has("menu.quit"), L.Has("")));

        L.Localizer.SetPairs(new Dictionary<string, string> { ["menu.quit"] = "Quit" });
        Assert.Equal("Quit", L.LT("Menu.Quit"));
        Assert.Equal((true, "Quit"), (L.TryLocalize("menu.quit", out var found), found));

        // A disabled localizer keeps quiet about its texts: the lookup fails and hands back the
        // key.
        L.Localizer.Disabled = true;
        Assert.Equal((false, "menu.quit"), (L.TryLocalize("menu.quit", out var key), key));
    }

    /// <summary>
    /// Doubled braces are literal, so {{{0}}} gives {3}. An index without an argument or an
    /// unclosed brace leaves the text unformatted and logs a FormatException.
    /// </summary>
    [Theory]
    [InlineData("{0} cards", "3 cards", null)]
    [InlineData("{{{0}}}", "{3}", null)]
    [InlineData("{1} cards", "{1} cards", "FormatException")]
    [InlineData("{0 cards", "{0 cards", "FormatException")]
    public void Arguments_TakeTheirPlaces(string text, string shown, string? complaint)
    {
        game.ExpectsErrors = true;
        L.Localizer.SetPairs([KeyValuePair.Create("cards", text)]);
        Assert.Equal(shown, L.LT("cards", 3));
        // Without an expected complaint the search is for "Exception", so a logged exception of
        // another kind fails the case too.
        Assert.Equal(complaint is not null, game.Log.Any(line => line.Contains(complaint ?? "Exception")));
    }

    /// <summary>They may be what somebody calls their deck. Other texts keep theirs.</summary>
    [Fact]
    public void MarksOfAnArgument_AreWords()
    {
        L.Localizer.SetPairs([KeyValuePair.Create("delete", "Delete <b>{0}</b>?"), KeyValuePair.Create("new", "<i>new</i>")]);
        // A plain string argument is escaped so that its </b> can't close the tag around it. A
        // LocalizableText argument keeps its markup, as it is a text of the game.
        Assert.Equal($"Delete <b>{Markup.Escape("</b>")}</b>?", L.LT("delete", "</b>"));
        Assert.Equal(L.LT("delete", "</b>"), new LocalizedString("delete", "</b>"));
        Assert.Equal("Delete <b><i>new</i></b>?", L.LT("delete", new LocalizableText("new")));

        // The path contains \n and the argument ends in <br>, both of which ParseNewLines would
        // turn into line breaks. Escaping guards them with U+2060, which is taken out here for the
        // comparison.
        var broken = StringUtil.ParseNewLines(L.LT("delete", @"C:\new<br>"));
        Assert.Equal(@"Delete <b>C:\new<br></b>?", broken.Replace("\u2060", ""));
    }

    [Fact]
    public void LocalizedString_FollowsTheTexts()
    {
        LocalizedString text = new("cards", 3);
        var before = text.Version;
        Assert.Equal(("cards", before), (text.DisplayText, text.Version));

        L.Localizer.SetPairs([KeyValuePair.Create("cards", "{0} cards")]);
        Assert.Equal("3 cards", text);
        Assert.True(text.Version > before);

        // The same key with no arguments leaves the 3 in place.
        text.Set("cards", []);
        Assert.Equal("3 cards", text);
        text.Set("cards", 4);
        Assert.Equal("4 cards", text);
    }

    /// <summary>The program says when they have changed.</summary>
    [Fact]
    public void TextsOfAFile_AreReadOnceForEachVersion()
    {
        File.WriteAllText(Path.Combine(game.Host.ContentFolder, "login.txt"), "Menu.Quit = Quit");

        // Version 1 reads the file. The second pass has the same version, so the file is skipped
        // and Leave, set at the end of the first pass, remains. Version 2 reads it again.
        foreach (var (version, expected) in new[] { (1, "Quit"), (1, "Leave"), (2, "Quit") })
        {
            LoadFromResources.Load(L.Localizer, TextLocalization.Locale.en_US, version, "login.txt");
            Assert.Equal(expected, L.LT("menu.quit"));
            L.Localizer.SetPairs([KeyValuePair.Create("menu.quit", "Leave")]);
        }
    }

    [Fact]
    public void AnotherStore_ChangesTheVersion_WhateverItsOwn()
    {
        L.Localizer.SetPairs([KeyValuePair.Create("a", "one")]);
        var before = L.Version;
        // The new store has a count of its own, yet L.Version must still rise, or a reader that
        // remembers the old number would miss the change.
        L.Localizer = new LocalizationLookup();
        Assert.True(L.Version > before);
    }
}
