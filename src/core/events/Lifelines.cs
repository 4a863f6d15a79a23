using System.Runtime.CompilerServices;

namespace vrk.core.events;

/// <summary>Keeps delegates alive exactly as long as the objects whose methods they call, so that a list can hold them weakly.</summary>
internal sealed class Lifelines
{
    private readonly ConditionalWeakTable<object, List<Delegate>> tied = [];

    public void Tie(Delegate callback) => tied.GetOrCreateValue(ownerOf(callback)).Add(callback);

    public void Cut(Delegate callback)
    {
        if (tied.TryGetValue(ownerOf(callback), out var callbacks))
        {
            callbacks.Remove(callback);
        }
    }

    /// <summary>A static method is kept as long as this object.</summary>
    private object ownerOf(Delegate callback) => callback.Target ?? this;
}
