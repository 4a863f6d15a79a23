using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// A listener that does not keep its target alive. Once the target is gone or destroyed it does nothing, like the default
/// value.
/// </summary>
public readonly struct WeakDelegate
{
    private readonly ListenerMethod? call;
    private readonly WeakReference<object>? target;
    private readonly bool canBeDestroyed;

    /// <param name="eventType">The type of events that it is called for.</param>
    /// <param name="callback">A method of a living object, or a static one.</param>
    /// <param name="withParam">Whether it takes the event.</param>
    public WeakDelegate(Type eventType, Delegate callback, bool withParam)
    {
        call = ListenerMethod.Of(callback.Method, callback.Target is not null);

        if (!call.Takes(eventType))
        {
            throw new ArgumentException($"{callback.Method.Name} does not take a {eventType.Name}.", nameof(callback));
        }

        WithParam = withParam;

        if (callback.Target is { } listener)
        {
            target = new WeakReference<object>(listener);
            canBeDestroyed = listener is EngineObject;
        }
    }

    public MethodInfo? Method => call?.Method;

    public bool WithParam { get; }

    public bool IsAlive => target is null ? call is not null : GetStrongRef().Exists();

    /// <summary>The target as long as something else holds it; null for a static method.</summary>
    public object? GetStrongRef() => target is not null && target.TryGetTarget(out var listener) ? listener : null;

    /// <summary>Whether this listener was made from the same method, on the same object, called in the same way.</summary>
    public bool Equals(Delegate callback, bool withParam) =>
        WithParam == withParam
        && (target is null ? callback.Target is null : callback.Target is { } other && ReferenceEquals(GetStrongRef(), other))
        && Method == callback.Method;

    /// <summary>Calls the method. The event must be of the type that was given.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal void Invoke(VRKEvent raised)
    {
        if (target is null)
        {
            call?.Invoke(null, raised);
        }
        else if (target.TryGetTarget(out var listener) && (!canBeDestroyed || Unsafe.As<EngineObject>(listener).Exists()))
        {
            call!.Invoke(listener, raised);
        }
    }

    public override string ToString()
    {
        var listener = GetStrongRef();
        var alive = target is null ? "no target" : (listener is not null).ToString();
        return $"[WeakDelegate Target={listener ?? "no target"}, method={Method?.Name ?? "no method"},isAlive={alive}]";
    }
}
