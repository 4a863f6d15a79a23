namespace vrk.core.pooling;

/// <summary>One pool per element type, for each thread that runs a game. Items come back as they were released.</summary>
public static class StaticPool<T>
    where T : new()
{
    [ThreadStatic]
    private static Pool<T>? pool;

    private static Pool<T> Pool => pool ??= new Pool<T>(static () => new T());

    public static T Get() => Pool.Get();

    public static void Release(T item) => Pool.Release(item);
}
