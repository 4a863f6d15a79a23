/*
 * Checks that a MapProvider refuses reads before Initialize and refuses a second Initialize, and
 * that its version rises when it is filled and when an entry is written. Prices exists to write
 * through writableAll.
 */
using vrk.core.data;
using vrk.testing;

namespace vrk.core.tests.data;

public sealed class MapProviderTests
{
    [Fact]
    public void Map_IsFilledOnce()
    {
        using var game = new HeadlessGame();
        var provider = game.Add<Prices>("shop");
        var name = typeof(Prices).FullName;
        var version = provider.Version;
        // The message carries the full type name and the object's name, "shop", which tells
        // providers of one type apart.
        Assert.Equal($"{name}:shop not initialized.", Assert.Throws<InvalidOperationException>(() => provider.All).Message);

        provider.Initialize(new Dictionary<string, int> { ["ash"] = 5 });
        Assert.Equal(5, provider.All["ash"]);
        Assert.True(provider.Version > version);
        Assert.Equal(
            $"{name}:shop already initialized.", Assert.Throws<InvalidOperationException>(() => provider.Initialize(new Dictionary<string, int>())).Message);

        version = provider.Version;
        provider.Change("ash", 6);
        Assert.True(provider.Version > version);
    }

    private sealed class Prices : MapProvider<string, int>
    {
        public void Change(string item, int price) => writableAll[item] = price;
    }
}
