/*
 * Gives the grid a new list of product compositions on a frame where the provider is initialized
 * and its version differs from the one last shown.
 */
using vantrel.store;
using vrk.core.ui.lists;

namespace vantrel.scenes;

/// <summary>Lists everything that is sold or was bought.</summary>
public sealed class AllProducts : Component
{
    [Authored]
    private ScrollGrid list = null!;

    private ulong shown;

    protected override void OnFrame()
    {
        if (Finder.FindOrThrow<ProductProvider>() is { Initialized: true } products && products.Version != shown)
        {
            shown = products.Version;
            list.Model = new VersionedList<DataComposition>(products.All.Select(static product => product.Composition!));
        }
    }
}
