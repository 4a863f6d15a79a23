using System.Runtime.CompilerServices;

namespace vrk.engine.content;

/// <summary>An asset on its way. A step-wise task can produce it, other code can await it.</summary>
public sealed class AssetLoad<T> : Operation
    where T : class
{
    private readonly Task<T?> work;

    internal AssetLoad(Func<Task<T?>> load) => work = finish(load);

    /// <summary>Null until it is done, and for good if there is no such asset.</summary>
    public T? Result { get; private set; }

    public override float Progress => IsDone ? 1 : 0;

    public TaskAwaiter<T?> GetAwaiter() => work.GetAwaiter();

    private async Task<T?> finish(Func<Task<T?>> load)
    {
        try
        {
            Result = await load();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        IsDone = true;
        return Result;
    }
}
