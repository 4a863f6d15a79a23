using System.Collections.Concurrent;
using System.Collections.Immutable;

namespace vrk.engine.content;

/// <summary>Turns files into assets by their endings. Other threads can read ahead; each file is read once for that.</summary>
internal sealed class AssetFiles(ContentFiles files)
{
    private readonly ConcurrentDictionary<AssetKey, Lazy<Asset?>> ahead = [];
    private ImmutableArray<AssetKind> kinds = [];

    /// <summary>Another kind for a class replaces the one that it had.</summary>
    public void Add(AssetKind kind) => kinds = kinds.RemoveAll(known => known.Type == kind.Type).Add(kind);

    public IEnumerable<AssetKind> KindsOf(string ending) => kinds.Where(kind => kind.Endings.Contains(ending));

    /// <summary>The files of a name that may hold something of the type, the likeliest first.</summary>
    public IEnumerable<(AssetKey Key, AssetKind Kind)> Places(Type type, string name)
    {
        foreach (var kind in kinds)
        {
            if (type.IsAssignableFrom(kind.Type))
            {
                foreach (var ending in kind.Endings)
                {
                    yield return (new AssetKey(name, ending), kind);
                }
            }
        }
    }

    public Asset? ReadAhead(AssetKey key, AssetKind kind) =>
        ahead.GetOrAdd(key, key => new Lazy<Asset?>(() => read(key, kind))).Value;

    /// <summary>Hands the asset over to whoever keeps it. Null if there is no such file, or if it can't be read, which was reported then.</summary>
    public Asset? Take(AssetKey key, AssetKind kind)
    {
        var asset = ReadAhead(key, kind);
        ahead.TryRemove(key, out _);
        return asset;
    }

    /// <summary>Drops what was read ahead, since nobody will take it or its file is another one now.</summary>
    public void Forget(AssetKey key) => ahead.TryRemove(key, out _);

    private Asset? read(AssetKey key, AssetKind kind)
    {
        if (files.Read(key.Path) is not { } content)
        {
            return null;
        }

        try
        {
            var asset = kind.Read(content);
            asset.Name = key.Name;
            return asset;
        }
        catch (Exception failure)
        {
            files.Report(new ContentFault(key.Path, 0, failure.Message));
            return null;
        }
    }
}
