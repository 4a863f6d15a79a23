using System.Reflection;
using System.Runtime.CompilerServices;

namespace vrk.core.events;

/// <summary>
/// A listener that does not keep its target alive. Once the target is gone or destroyed it does nothing, like the default
/// value. The delegate itself must be kept by somebody else, see <see cref="Lifelines"/>.
/// </summary>
internal readonly struct WeakDelegate<TEvent>
    where TEvent : class
{
    private readonly WeakReference<Action<TEvent>>? callWithEvent;
    private readonly WeakReference<Action>? call;

    /// <summary>The target, if it is one that can be destroyed while others still refer to it.</summary>
    private readonly WeakReference<EngineObject>? destructible;

    /// <param name="callback">A method of a living object, or a static one.</param>
    /// <param name="withParam">Whether it takes the event.</param>
    public WeakDelegate(Delegate callback, bool withParam)
    {
        Method = callback.Method;

        if (withParam && callback is Action<TEvent> taking)
        {
            callWithEvent = new WeakReference<Action<TEvent>>(taking);
        }
        else if (!withParam && callback is Action plain)
        {
            call = new WeakReference<Action>(plain);
        }
        else
        {
            throw new ArgumentException($"{Method.Name} cannot listen to {typeof(TEvent).Name}.", nameof(callback));
        }

        if (callback.Target is EngineObject target)
        {
            destructible = new WeakReference<EngineObject>(target);
        }
    }

    public MethodInfo? Method { get; }

    public bool WithParam => callWithEvent is not null;

    public bool IsAlive => Callback is { } own && (own.Target is null || own.Target.Exists());

    /// <summary>What the listener was made from, while its target is there.</summary>
    public Delegate? Callback =>
        callWithEvent is not null && callWithEvent.TryGetTarget(out var taking) ? taking
        : call is not null && call.TryGetTarget(out var plain) ? plain
        : null;

    /// <summary>The target as long as something else holds it; null for a static method.</summary>
    public object? GetStrongRef() => Callback?.Target;

    /// <summary>Whether this listener was made from the same method, on the same object, called in the same way.</summary>
    public bool Equals(Delegate other, bool withParam) =>
        Callback is { } own && ReferenceEquals(own.Target, other.Target) && WithParam == withParam && Method == other.Method;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Invoke(TEvent raised)
    {
        if (destructible is not null && !(destructible.TryGetTarget(out var target) && target.Exists()))
        {
            return;
        }

        if (callWithEvent is not null)
        {
            if (callWithEvent.TryGetTarget(out var taking))
            {
                taking(raised);
            }
        }
        else if (call is not null && call.TryGetTarget(out var plain))
        {
            plain();
        }
    }

    public override string ToString()
    {
        var alive = Method is null or { IsStatic: true } ? "no target" : (Callback is not null).ToString();
        return $"[WeakDelegate Target={GetStrongRef() ?? "no target"}, method={Method?.Name ?? "no method"},isAlive={alive}]";
    }
}
