namespace vrk.engine.drawing;

/// <summary>Keeps what is dear to make and likely to be wanted again in the next picture.</summary>
internal sealed class Recent<TKey, TValue> : IDisposable
    where TKey : notnull
    where TValue : IDisposable
{
    // More than a screen shows at once. While something fades there is a new one in each picture, and none is wanted again.
    private const int most = 200;
    private readonly Dictionary<TKey, TValue> values = [];

    public TValue Get(TKey key, Func<TKey, TValue> make)
    {
        if (values.TryGetValue(key, out var value))
        {
            return value;
        }

        if (values.Count == most)
        {
            Dispose();
        }

        return values[key] = make(key);
    }

    public void Dispose()
    {
        foreach (var value in values.Values)
        {
            value.Dispose();
        }

        values.Clear();
    }
}
