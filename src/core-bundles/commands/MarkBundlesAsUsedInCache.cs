/*
 * Writes one shared timestamp for all given bundles, in slices with a frame between them, so that
 * a long list doesn't hold up a single frame.
 */
using System.Collections;
using vrk.core.bundles.cache;
using vrk.core.data;

namespace vrk.core.bundles.commands;

/// <summary>Notes that bundles were needed when the command was made, a few in each frame.</summary>
public sealed class MarkBundlesAsUsedInCache(IEnumerable<SerializedAssetBundleDescriptor> bundles, int bundlesToProcessPerFrame)
    : Command, IHasProgress
{
    private readonly SerializedAssetBundleDescriptor[] bundles = [.. bundles];
    private readonly long timestamp = Engine.Current.Host.Now.ToUnixTimeSeconds();

    public float Progress { get; private set; }

    public float GetPercent() => Progress;

    protected override IEnumerator execute()
    {
        for (var done = 0; done < bundles.Length;)
        {
            // The last slice may be shorter: 12 bundles at 5 per frame go as 0 to 5, 5 to 10 and
            // 10 to 12.
            var next = Math.Min(done + bundlesToProcessPerFrame, bundles.Length);
            BundleCache.MarkAsUsed(bundles[done..next], timestamp);
            done = next;
            Progress = done / (float)bundles.Length;
            yield return null;
        }

        // An empty list never enters the loop, and gets its full progress here.
        Progress = 1;
    }
}
