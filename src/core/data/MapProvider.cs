/*
 * Holds a versioned map that Initialize fills exactly once; until then reading All throws, and a
 * second Initialize throws too.
 */
namespace vrk.core.data;

/// <summary>A provider of one map, which is filled once.</summary>
public abstract class MapProvider<K, V> : DataProvider
    where K : notnull
{
    protected readonly VersionedMap<K, V> writableAll = new();

    public ReadOnlyVersionedMap<K, V> All => Initialized ? writableAll.AsReadOnly : throw misuse("not initialized");

    public override ulong Version => base.Version + writableAll.Version;

    public virtual void Initialize(IDictionary<K, V> items)
    {
        if (Initialized)
        {
            throw misuse("already initialized");
        }

        // The flag is set only after the map is filled, so if Set throws, All stays closed.
        writableAll.Set(items);
        Initialized = true;
    }

    private InvalidOperationException misuse(string state) => new($"{GetType().FullName}:{Name} {state}.");
}
