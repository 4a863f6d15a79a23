/*
 * Checks which bundles an LRUBundleCache gives up, and in which order. Each row is a small script
 * of steps that is played on a new cache, whose callback notes the URL of whatever is dropped; the
 * notes are then compared with the expected text.
 */
using vrk.core.bundles.cache;
using vrk.core.bundles.caching;

namespace vrk.core.bundles.tests.caching;

public sealed class LRUBundleCacheTests
{
    private readonly List<string> dropped = [];

    /// <summary>"+a" adds, "-a" takes back, "=2" changes the capacity.</summary>
    [Theory]
    [InlineData(2, "+a +b +c", "a")]
    [InlineData(2, "+a +b +c +b +d", "a c")]
    [InlineData(0, "+a +b", "a b")]
    [InlineData(-1, "+a", "a")]
    [InlineData(9, "+a +b +c +d =2", "a b")]
    [InlineData(2, "+a +b -a -a +c", "")]
    [InlineData(3, "+a +b =0 +c", "a b c")]
    public void WhatHasBeenThereLongest_MakesRoom(int capacity, string steps, string expected)
    {
        var cache = new LRUBundleCache(capacity, request => dropped.Add(request.URL));

        foreach (var step in steps.Split(' '))
        {
            switch (step[0])
            {
                case '+':
                    // The letter serves as the key, and the same letter as text becomes the URL
                    // that the callback notes.
                    cache.Add(step[1], new AssetBundleRequest(step[1..], new AssetBundleDescriptor(new SerializedAssetBundleDescriptor()), false));
                    break;

                case '-':
                    cache.Remove(step[1]);
                    break;

                default:
                    cache.ChangeCapacity(step[1] - '0');
                    break;
            }
        }

        Assert.Equal(expected, string.Join(' ', dropped));
    }
}
