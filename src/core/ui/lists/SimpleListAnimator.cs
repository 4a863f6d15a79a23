/*
 * Keeps a renderer from the provider for each list index in sight. An update gives back those that
 * left the visible area, requests missing ones and rewrites them all, then releases indices beyond
 * a shortened list.
 */
using vrk.core.ui.space;

namespace vrk.core.ui.lists;

/// <summary>Shows those items that are in the visible area. Each is where the layout has it, from one frame to the next.</summary>
public class SimpleListAnimator : ConfiguredListAnimator
{
    private readonly Dictionary<int, IListItem> rendererMap = [];
    private int lastCount;

    protected override void updateAnimation()
    {
        var layout = configuration.Layout;
        // Null without a visible area, and then no item is left out.
        var area = visibleArea.Exists() ? visibleArea.Area : default(Bounds?);

        for (var i = 0; i < list.Data.Count; i++)
        {
            var place = configuration.GetLayoutIndex(i);
            var transform = layout.Transforms[place];
            var item = list.Data[i];
            var isShown = rendererMap.TryGetValue(i, out var renderer);

            if (area is { } visible && !touches(visible, layout.Items[place], transform.position))
            {
                release(i);
                continue;
            }

            if (!isShown)
            {
                renderer = provider.RequestRenderer(item, list.Selection.IsSelected(item), i, transform);
                rendererMap.Add(i, renderer);
            }

            // Index i may hold another item than before, so kept renderers are written too.
            renderer!.Data = item;
            renderer.Selected = list.Selection.IsSelected(item);
            renderer.Index = i;
            transform.ApplyToTransform(renderer.transform);
        }

        // After a drop from 5 items to 3, this releases 3 and 4.
        for (var i = list.Data.Count; i < lastCount; i++)
        {
            release(i);
        }

        lastCount = list.Data.Count;
    }

    private static bool touches(in Bounds area, in Bounds item, Vector3 at)
    {
        // The gap on each axis: centres 5 apart with extents 2 and 3 give 0, which still touches.
        var apart = Vector3.Abs(item.Center + at - area.Center) - item.Extents - area.Extents;
        return apart is { X: <= 0, Y: <= 0, Z: <= 0 };
    }

    /// <summary>
    /// Does nothing for an index that has no renderer.
    /// </summary>
    private void release(int index)
    {
        if (rendererMap.Remove(index, out var renderer))
        {
            provider.ReleaseRenderer(renderer);
        }
    }
}
