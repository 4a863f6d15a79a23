/*
 * Exercises BundleCache, whose static state is shared: InitCache picks a folder and opens a
 * database for the environment, and the calls for usage stamps depend on that database being open.
 * Tests therefore start a game of their own and call InitCache first, unless the closed or
 * unopened state is the very thing they look at.
 */
using vrk.core.bundles.cache;
using vrk.testing;

namespace vrk.core.bundles.tests.cache;

public sealed class BundleCacheTests
{
    [Theory]
    [InlineData("", "bundleCache")]
    [InlineData("Editor", "bundleCache")]
    [InlineData("qa", "bundleCache_qa")]
    public void EachEnvironment_HasItsOwnFolderAndDatabase(string environment, string name)
    {
        using var game = new HeadlessGame();
        BundleCache.InitCache(environment);

        Assert.Equal(
            Path.Combine(game.Host.DataFolder, name, "ui_common/00000000000000000000000001000000/__data"),
            BundleCache.GetOnDiskPath("ui_common"));
        Assert.True(File.Exists(Path.Combine(game.Host.DataFolder, name + "DB.db")));
    }

    [Fact]
    public void TheLastUse_Counts()
    {
        using var game = new HeadlessGame();
        BundleCache.InitCache("");
        var (ui, cards) = (make("ui_1"), make("cards_1"));

        // ui_1 is in the list twice, which must neither fail nor make a second entry.
        BundleCache.MarkAsUsed([ui, cards, ui], 100);
        BundleCache.MarkAsUsed([ui], 200);
        // Closing and opening again makes the stamps come from the database file and not from
        // memory.
        BundleCache.CloseCacheDB();
        BundleCache.InitCache("");

        Assert.Equal(new Dictionary<string, long> { ["ui_1"] = 200, ["cards_1"] = 100 }, BundleCache.GetUsageTimestamps());
        // other_1 has no stamp; removing it has no effect and does not stop the removal of ui_1.
        BundleCache.RemoveUsageTimestamps(["ui_1", "other_1"]);
        Assert.Equal(["cards_1"], BundleCache.GetUsageTimestamps().Keys);
    }

    [Fact]
    public void ClosedCache_IsOpenedAgain()
    {
        using var content = new ContentGame();
        BundleCache.CloseCacheDB();
        // The reset opens the database again even though the configuration is the same as before.
        content.Manager.ResetBundleManager(content.Config);
        BundleCache.MarkAsUsed([make("ui_1")], 5);
        Assert.Equal(["ui_1"], BundleCache.GetUsageTimestamps().Keys);
    }

    [Fact]
    public void BeforeTheCacheIsOpen_NothingIsKnown()
    {
        using var game = new HeadlessGame { ExpectsErrors = true };

        Assert.Empty(BundleCache.GetUsageTimestamps());
        BundleCache.MarkAsUsed([make("ui_1")], 1);

        // One entry comes from reading and one from marking; neither call throws.
        Assert.Equal(2, game.Log.Count(entry => entry.EndsWith("before the DB has been initialized.", StringComparison.Ordinal)));
    }

    [Fact]
    public void ABundleIsCleared_IfItIsGoneAfterwards()
    {
        using var game = new HeadlessGame();
        BundleCache.InitCache("");
        var file = BundleCache.GetOnDiskPath("ui_1");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "");

        // The calls run from left to right: the first deletes the bundle, the second finds nothing
        // and still succeeds. The name ".." is refused, as it would lead out of the bundle's own
        // folder.
        Assert.Equal((true, true, false), (clear("ui_1"), clear("ui_1"), clear("..")));
        Assert.False(File.Exists(file));
        Assert.True(Directory.Exists(BundleCache.CacheLocation));

        static bool clear(string name) => BundleCache.ClearCachedVersion(name);
    }

    private static SerializedAssetBundleDescriptor make(string name)
    {
        var bundle = new SerializedAssetBundleDescriptor { name = name + SerializedAssetBundleDescriptor.Extension };
        bundle.PreProcess("", "", 1, new HashSet<string>());
        return bundle;
    }
}
