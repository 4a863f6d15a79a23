/*
 * Tests the store of localized texts, from looking up and formatting a text to writing whole
 * releases with their checksums. Most tests go through write, which hands releases to the
 * repository, and then ask localeDB for the texts. A checksum says that the texts of its release
 * are stored, so the failure tests look for checksums that should not be there.
 */
using vrk.core.errors;
using vrk.core.localization.service;
using vrk.core.sqlite.localization;
using vrk.testing;

namespace vrk.core.sqlite.tests.localization;

public sealed class LocalizationTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly SqliteLocaleRepository repository;

    public LocalizationTests()
    {
        repository = game.Add<SqliteLocaleRepository>();
        repository.localeDB.InitWithIntegrityCheck(
            new Config(Path.Combine(game.Host.DataFolder, "texts.db")), useExclusiveMode: true, readOnly: false);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_AreFoundByKeysInAnyCase()
    {
        var texts = repository.localeDB;
        Assert.Equal("Menu.Quit", texts.Localize("Menu.Quit"));
        // A key without a text stands in for its text and is formatted like one, which gives "3 /
        // 5".
        Assert.Equal("3 / 5", texts.Localize("{0} / {1}", 3, 5));

        // The doubled backslash puts a backslash and an n into the text; Localize must return a
        // real line break.
        write(("all", "1", [("Menu.Quit", "Leave\\nthe game"), ("menu.cost", "{0} gold")]));
        Assert.Equal("Leave\nthe game", texts.Localize("menu.QUIT"));
        Assert.Equal("3 gold", texts.Localize("menu.cost", 3));
        // Without arguments the text is not formatted, so the placeholder stays.
        Assert.Equal("{0} gold", texts.Localize("menu.cost"));

        var keys = new List<string>();
        Assert.True(texts.GetKeysWithPrefix("MENU.", keys));
        // Keys come back in lower case, however they were written.
        Assert.Equivalent(new[] { "menu.quit", "menu.cost" }, keys);

        texts.Disabled = true;
        // While disabled, the lookup fails and hands out the key, but Has still finds the text.
        Assert.False(texts.TryLocalize("menu.quit", out var shown));
        Assert.Equal(("menu.quit", true), (shown, texts.Has("menu.quit")));
    }

    [Fact]
    public void DatabaseOfARelease_NeedsNoTablesOfItsOwn()
    {
        using var release = new LocalizationReleaseDB();
        release.Init(new Config(Path.Combine(game.Host.DataFolder, "release.db")), useExclusiveMode: false, readOnly: false);
        Assert.True(release.Initialized && release.IntegrityCheck());
    }

    [Fact]
    public void TextThatCannotBeFormatted_IsShownAsItIs()
    {
        write(("all", "1", [("a", "{1} gold")]));
        // The text asks for a second argument and gets only one. The lookup still counts as
        // successful, and the problem goes to the log.
        Assert.True(repository.localeDB.TryLocalize("a", out var shown, 3));
        Assert.Equal("{1} gold", shown);
        Assert.Contains("Warning: Unable to format {1} gold with args 3", game.Log);
    }

    [Fact]
    public void Clear_ForgetsTheChecksumsAndKeepsTheTexts()
    {
        write(("all", "1", [("a", "text")]));
        Assert.Equal(new Dictionary<string, string> { ["all"] = "1" }, repository.GetChecksums());

        repository.Clear();
        Assert.Empty(repository.GetChecksums());
        Assert.Equal("text", repository.localeDB.Localize("a"));

        // Unlike Clear, this removes the texts too, so the key is shown again.
        repository.localeDB.ClearAndDeleteKeys();
        Assert.Equal("a", repository.localeDB.Localize("a"));
    }

    [Fact]
    public void ReleaseThatIsNotStoredWhole_GetsNoChecksum()
    {
        var texts = repository.localeDB;
        texts.ExecutePragma("max_page_count", texts.GetPragma("page_count")!);
        (string, string)[] many = [.. Enumerable.Range(0, 1000).Select(i => ($"{i}", "a text of some length"))];
        // The large release does not fit into the limited file. The small one gets no checksum
        // either, although it would fit by itself.
        Assert.Equal(ResultErrorCodes.RESULT_ERROR, write(("many", "1", many), ("few", "2", [("a", "text")])).Code);
        Assert.Empty(repository.GetChecksums());

        // A null text throws out of Write instead of giving an error code, and again the good
        // release beside it gets no checksum.
        Assert.Throws<NullReferenceException>(() => write(("few", "2", [("a", "text")]), ("bad", "1", [("b", null!)])));
        Assert.Empty(repository.GetChecksums());

        // Within somebody else's transaction nothing is written.
        Assert.True(texts.BeginTransaction());
        Assert.Equal(ResultErrorCodes.RESULT_ERROR, write(("few", "2", [("a", "text")])).Code);
        Assert.False(texts.Has("a"));
    }

    [Fact]
    public void Rollback_TakesTheTextsBack()
    {
        write(("all", "1", [("a", "old")]));
        var texts = repository.localeDB;
        texts.BeginTransaction();
        texts.SetPairs([KeyValuePair.Create("a", "new"), KeyValuePair.Create("b", "new")]);
        Assert.Equal("new", texts.Localize("a"));

        texts.RollbackTransaction();
        // Text read during the transaction must not outlast it: a has its old text again, and b,
        // which had none before, shows its key.
        Assert.Equal(("old", "b"), (texts.Localize("a"), texts.Localize("b")));
    }

    /// <summary>Nobody sends texts again whose checksums are there.</summary>
    [Fact]
    public void TextsThatAnotherGameHasWritten_AreKnownWithTheirChecksums()
    {
        var other = game.Add<SqliteLocaleRepository>();
        other.localeDB.InitWithIntegrityCheck(new Config(Path.Combine(game.Host.DataFolder, "texts.db")), useExclusiveMode: true, readOnly: false);
        // Looks for the text before it exists. If this miss were remembered, the last assertion
        // would fail although the checksum is known.
        Assert.Equal("a", other.localeDB.Localize("a"));
        write(("all", "1", [("a", "text")]));
        Assert.Equal("1", other.GetChecksums()["all"]);
        Assert.Equal("text", other.localeDB.Localize("a"));
    }

    /// <summary>
    /// Returns the error that Write reports and lets its exceptions through. Two releases with the
    /// same key would already throw in ToDictionary.
    /// </summary>
    private ErrorInfo write(params (string Key, string Md5, (string Key, string Value)[] Texts)[] releases)
    {
        repository.Write(
            releases.ToDictionary(
                release => release.Key,
                release => new LocalizationRelease
                {
                    Md5 = release.Md5,
                    LocalizationList = Array.ConvertAll(release.Texts, text => new Localization { Key = text.Key, Value = text.Value }),
                }),
            out var error);
        return error;
    }
}
