/*
 * Checks what the manager answers about bundles and assets once a manifest is installed:
 * dependencies, versions, names and categories. Each test offers bundles through ContentGame,
 * installs the resulting manifest and compares answers by bundle name. The test runner makes a new
 * instance for each test, so no catalogue carries over.
 */
namespace vrk.core.bundles.tests;

public sealed class CatalogueTests : IDisposable
{
    private readonly ContentGame content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Dependencies_AreFollowedToTheirEnd()
    {
        content.Offer("a_1", ["b_1"], ("cards/One", ""));
        content.Offer("b_1", ["c_1"], ("cards/Two", ""));
        content.Offer("c_1", [], ("cards/Three", ""));
        content.Install(1);

        // Offer stores asset paths in lower case without extension, yet "cards/One" is found, so
        // the lookup ignores case.
        Assert.Equal(["b_1", "c_1"], names(content.Manager.GetDependenciesForAsset("cards/One")));
        Assert.Equal(["b_1", "c_1"], names(content.Manager.GetDependenciesForBundle("a_1.korrin3d")));
        // c_1 is asked for and is also needed by b_1, but is listed once; b_1, which nothing here
        // needs, is left out.
        Assert.Equal(["c_1"], names(content.Manager.GetDependenciesForBundles([content.Find("b_1"), content.Find("c_1")])));
        // Empty means a known asset that needs nothing, null on the next line an asset that no
        // manifest has.
        Assert.Empty(content.Manager.GetDependenciesForAsset("cards/three")!);
        Assert.Null(content.Manager.GetDependenciesForAsset("cards/four"));
    }

    [Fact]
    public void BundlesThatNeedEachOther_EndTheWalk()
    {
        content.Offer("a_1", ["b_1"], ("one", ""));
        content.Offer("b_1", ["a_1"], ("two", ""));
        content.Install(1);

        Assert.Equal(["b_1"], names(content.Manager.GetDependenciesForBundle("a_1.korrin3d")));
        // Asked by asset, the walk lists a_1 too, because b_1 needs it; asked by bundle, the
        // starting point is left out.
        Assert.Equal(["b_1", "a_1"], names(content.Manager.GetDependenciesForAsset("one")));
    }

    [Fact]
    public void TwoBranches_MakeOneCatalogue_UntilTheNextReset()
    {
        Assert.Throws<InvalidOperationException>(() => content.Manager.DoesAssetExistInManifest("one"));
        content.Offer("a_1", [], ("one", ""));
        content.Install(1);
        var id = content.Find("a_1").UniqueID;
        content.Offer("b_1", [], ("two", ""));
        content.Manager.CacheManifest(content.Manifest, 7, crManifest: true);

        Assert.Equal(["TC:1", "CR:7"], content.Manager.ManifestVersion);
        // True means that the version differs from the one held: CR holds 7, so 8 gives true and 7
        // false.
        Assert.Equal((true, false, false), (check(true, 8), check(true, 7), check(false, 1)));
        Assert.Contains("CRContent4", content.Find("b_1").WebLocation);

        content.Offer("a_2", [], ("one", ""));
        content.Install(2);
        Assert.Equal(id, content.Find("a_2").UniqueID);
        Assert.False(content.Manager.DoesBundleExitsInManifest("a_1.korrin3d"));

        bool check(bool isCR, int version) => content.Manager.CheckManifestVersion(isCR, version);
    }

    [Fact]
    public void Categories_NameBundlesBehindTheirFirstSixCharacters()
    {
        // Skipping six characters leaves "cardimages_1" here but "ages_1" for the other bundle, so
        // only the first matches. The empty category must match nothing, or both would be found.
        content.Offer("000000cardimages_1", [], ("one", ""));
        content.Offer("cardimages_1", [], ("two", ""));
        content.Install(1);
        var found = new HashSet<AssetBundleDescriptor>();

        content.Manager.GetDescriptorsForBundleLike(["", "cardimages"], found);

        Assert.Equal(["000000cardimages_1"], names(found));
    }

    private static IEnumerable<string> names(IEnumerable<AssetBundleDescriptor>? bundles) =>
        bundles!.Select(bundle => Path.GetFileNameWithoutExtension(bundle.name));
}
