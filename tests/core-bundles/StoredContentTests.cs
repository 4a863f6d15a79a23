/*
 * Covers the parts that work on stored data: a manifest read from the content folder, the cleaning
 * of the cache, rows read from a bundle database and two small helpers. The manifest and cleaning
 * tests run commands or components inside ContentGame, while the others call their subject
 * directly.
 */
using vrk.core.bundles.cache;
using vrk.core.bundles.commands;
using vrk.core.sqlite;

namespace vrk.core.bundles.tests;

/// <summary>What is known and kept of bundles without a host.</summary>
public sealed class StoredContentTests : IDisposable
{
    private readonly ContentGame content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Manifest_CanComeWithTheProgram()
    {
        content.Game.ExpectsErrors = true;
        content.Offer("ui_1", [], ("note.txt", "a"));
        content.Publish(1);
        var info = BundleConfig.Of(content.Manager, ContentGame.Branch).getManifestInfo(isCR: false, 1);
        var file = content.Game.Host.ContentFolder + info.File;
        // Nothing has been written to this path yet, so the first load fails with the error of a
        // download.
        var load = content.Run(new LoadManifestLocal(info, content.Manager));
        Assert.Equal((false, "assetBundles.downloadError"), (load.Success, load.Error));

        // This text is not gzip data as Publish makes it, so the file exists but can't be
        // unpacked.
        File.WriteAllText(file, "half of it");
        Assert.False(content.Run(new LoadManifestLocal(info, content.Manager)).Success);
        File.WriteAllBytes(file, content.Host.Files[$"{ContentGame.Folder}en_US_manifest_1.manifest"]);
        load = content.Run(new LoadManifestLocal(info, content.Manager));
        Assert.Equal((true, null), (load.Success, load.Error));
        // Install is never called here: the manager knows ui_1 only because the command handed it
        // the manifest.
        Assert.Equal("a", content.Open("ui_1").Get<vrk.engine.content.RawFile>("note.txt")!.Text);
    }

    [Fact]
    public void Cleaning_LeavesNothing_AndEndsTheGame()
    {
        content.Offer("ui_1", [], ("note.txt", "a"));
        content.Install(1);
        content.Download("ui_1");
        content.Game.Add<CleanCacheHandler>();
        content.Game.RunFrame();
        Assert.True(content.Game.Engine.Quit.IsAgreed);
        Assert.DoesNotContain(
            Directory.GetFiles(content.Game.Host.DataFolder, "*", SearchOption.AllDirectories), static file => file.Contains("ui_1", StringComparison.Ordinal));
    }

    [Fact]
    public void Rows_AreReadOneByOne()
    {
        using var connection = new SQLiteConnection(CoreDB.InMemoryDbPath, readOnly: false);
        using (var make = new SimpleSQLiteCommand(
            connection, "CREATE TABLE bundles AS SELECT 'en_US' AS locale, 3 AS version, 0 AS other, NULL AS iv, 'ui' AS name UNION SELECT 'de_DE', 4, 1, 'x', 'cards'"))
        {
            make.ExecuteNonQuery();
        }

        // UNION promises no order of rows, so the query sorts them to make the comparison
        // dependable.
        using var select = new BundleSQLiteCommand(connection, "SELECT * FROM bundles ORDER BY version");
        // The NULL in iv prints as nothing, which leaves two spaces before "ui". The column called
        // other arrives as alt_version.
        Assert.Equal(
            ["en_US 3 0  ui", "de_DE 4 1 x cards"],
            select.ExecuteBundleQuery().Select(static row => $"{row.locale} {row.version} {row.alt_version} {row.IV} {row.BundleName}"));
    }

    [Theory]
    [InlineData("ui", "ui/a.txt")]
    [InlineData("ui\\cards/", "ui/cards/a.txt")]
    public void Names_AreJoinedAsBundlesHaveThem(string folder, string expected) => Assert.Equal(expected, Utils.Combine(folder, "a.txt"));

    /// <summary>
    /// Five entries in parts of two leave a last part with one entry, which is kept and not filled
    /// up.
    /// </summary>
    [Fact]
    public void List_IsSplitIntoParts() => Assert.Equal([[1, 2], [3, 4], [5]], Utils.ChunkBy([1, 2, 3, 4, 5], 2));
}
