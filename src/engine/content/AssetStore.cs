namespace vrk.engine.content;

/// <summary>What is loaded, one thing for each key, until it is destroyed or nothing refers to it.</summary>
internal sealed class AssetStore
{
    private readonly Dictionary<AssetKey, EngineObject> loaded = [];

    /// <summary>What is found out about while the garbage collection runs.</summary>
    private readonly Dictionary<AssetKey, WeakReference<EngineObject>> doubtful = [];

    public EngineObject? Find(AssetKey key)
    {
        if (!loaded.TryGetValue(key, out var asset) && doubtful.Remove(key, out var reference) && reference.TryGetTarget(out asset))
        {
            loaded.Add(key, asset);
        }

        return asset.Exists() ? asset : null;
    }

    public void Add(AssetKey key, EngineObject? asset)
    {
        if (asset.Exists())
        {
            loaded[key] = asset;
        }
    }

    /// <summary>Forgets a loaded thing, which lives on.</summary>
    public EngineObject? Remove(AssetKey key)
    {
        var asset = Find(key);
        loaded.Remove(key);
        return asset;
    }

    public async Task ForgetUnused()
    {
        doubtAll();
        await Task.Run(collect);

        foreach (var key in doubtful.Keys.ToArray())
        {
            Find(key);
        }

        doubtful.Clear();
    }

    /// <summary>
    /// Collects the garbage while the game goes on. The next screen is on its way then, and would come a good deal later if everything stood
    /// still.
    /// </summary>
    private static async Task collect()
    {
        // One that runs already hasn't seen what was let go of since it began: its end doesn't count.
        var begun = GC.CollectionCount(0);

        do
        {
            var last = done();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

            while (done() == last)
            {
                await Task.Delay(1);
            }
        }
        while (done() <= begun);

        // Where the runtime was told to use no thread of its own for that, the game does stand still.
        static long done() => Math.Max(GC.GetGCMemoryInfo(GCKind.Background).Index, GC.GetGCMemoryInfo(GCKind.FullBlocking).Index);
    }

    // Apart from the method that waits, whose variables would keep the last asset alive.
    private void doubtAll()
    {
        foreach (var (key, asset) in loaded)
        {
            doubtful[key] = new WeakReference<EngineObject>(asset);
        }

        loaded.Clear();
    }

    public void Clear()
    {
        EngineObject[] all = [.. loaded.Values];
        loaded.Clear();
        Array.ForEach(all, static asset => asset.DestroyNow());
    }
}
