/*
 * Checks that two lists of bundle names become one entry per name, ordered by name, with null for
 * a version that only one list has.
 */
using vrk.core.bundles.cache;

namespace vrk.core.bundles.tests.cache;

public sealed class LoadedBundleInfoTests
{
    [Fact]
    public void BothVersionsOfABundle_ComeTogether()
    {
        // Only the last underscore splits off the version, so a_b7_1 is a_b7 at version 1, and the
        // ending may be missing or in capitals.
        var bundles = LoadedBundleInfo.Parse(["ui_3.korrin3d", "cards_12"], ["cards_14.KORRIN3D", "a_b7_1.korrin3d"]);

        Assert.Equal([new("a_b7", null, 1), new("cards", 12, 14), new("ui", 3, null)], bundles);
        Assert.Throws<ArgumentException>(() => LoadedBundleInfo.Parse(["cards_a.korrin3d"], []));
    }
}
