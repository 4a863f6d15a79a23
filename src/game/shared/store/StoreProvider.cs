using vantrel.content;
using vantrel.content.messages;
using vantrel.store.messages;
using vrk.core.archetypes;
using vrk.core.serverData;

namespace vantrel.store;

/// <summary>Knows how the store is laid out, and what the player wants to see of it. A service of the scene.</summary>
[LoadedAtSignIn]
public sealed class StoreProvider : ServerData<StoreSchema>
{
    private StoreSchema schema = new();

    /// <summary>Null for the first one.</summary>
    public string? Section { get; private set; }

    /// <summary>Null for all of the section.</summary>
    public string? Category { get; private set; }

    /// <summary>The product that the store shows as soon as the player comes; null for none.</summary>
    public ArchetypeID? InitialProduct { get; private set; }

    /// <summary>Packs that may bring more of a card than a deck can hold while others are missing.</summary>
    public IReadOnlyList<ArchetypeID> NonWeightedPacks => schema.NonWeightedPacks;

    /// <summary>Whether the next pack that the player opens surely holds a legend.</summary>
    public bool IsNextPackSpecial => schema.IsNextPackSpecial;

    public PackContents PackContents => schema.PackContents;

    public void ChangeSection(string? section)
    {
        Section = section;
        markDirty();
    }

    public void ChangeCategory(string? category)
    {
        Category = category;
        markDirty();
    }

    public void SetInitialProduct(ArchetypeID? productID)
    {
        InitialProduct = productID;
        markDirty();
    }

    public bool HasSection(string section) => Array.Exists(schema.Sections, one => one.Name == section);

    /// <summary>What lies there, also what the player has already.</summary>
    /// <param name="category">Empty for all of the section.</param>
    public IReadOnlyList<ArchetypeID> ProductsIn(string section, string category) =>
    [
        .. schema.Sections.Where(one => one.Name == section).SelectMany(static one => one.Categories)
            .Where(one => category.Length == 0 || one.Name == category).SelectMany(static one => one.Products),
    ];

    /// <summary>Null for what is paid from the wallet.</summary>
    public GemHeap? GetGemHeap(ArchetypeID productID) => schema.GemHeaps.GetValueOrDefault(productID);

    /// <summary>The least that has so many gems, or else the largest; null if none is sold.</summary>
    public ArchetypeID? FindGemHeap(int gems)
    {
        var heaps = schema.GemHeaps.OrderBy(static heap => heap.Value.Gems).ToArray();
        return heaps.FirstOrDefault(heap => heap.Value.Gems >= gems).Key ?? heaps.LastOrDefault().Key;
    }

    protected override void OnStarted()
    {
        base.OnStarted();

        if (Finder.TryFind(out DynamicContentProvider? content))
        {
            content.AddListener<ProductContentData>(change);
        }
    }

    protected override void ask() => session.WriteSimpleMessage("GetStoreSchema");

    protected override void take(StoreSchema answer) => schema = answer;

    protected override void forget() => schema = new StoreSchema();

    /// <summary>There is something else to buy than before.</summary>
    private void change(ProductContentData news)
    {
        if (Initialized)
        {
            ask();
        }
    }
}
