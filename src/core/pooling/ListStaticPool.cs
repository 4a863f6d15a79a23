namespace vrk.core.pooling;

/// <summary>One pool of lists per element type, for each thread that runs a game. Released lists are cleared.</summary>
public static class ListStaticPool<T>
{
    [ThreadStatic]
    private static Pool<List<T>>? pool;

    private static Pool<List<T>> Pool => pool ??= new Pool<List<T>>(static () => [], static list => list.Clear());

    public static List<T> Get() => Pool.Get();

    public static void Release(List<T> list) => Pool.Release(list);
}
