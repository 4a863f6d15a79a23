/*
 * Writes the gems of the heap that the store has for the product, or nothing if there is none. The
 * store's version counts too, so new store data renews the text.
 */
using vrk.engine.drawing;

namespace vantrel.store.views;

/// <summary>Says how many gems are in a heap.</summary>
public sealed class GemHeapRenderer : VersionedSubscriber<ProductData>
{
    [Authored]
    private Text text = null!;

    private StoreProvider store = null!;

    protected override ulong version => base.version + store.Version;

    protected override void start() => store = Finder.FindOrThrow<StoreProvider>();

    protected override void dirtyUpdate() => text.Value = store.GetGemHeap(Model!.ArchetypeID) is { } heap ? L.Amount(heap.Gems) : "";
}
