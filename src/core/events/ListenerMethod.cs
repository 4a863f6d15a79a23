using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// Calls a listener's method on whichever object it is given, so that no delegate has to hold that object. One serves all
/// listeners with the same method.
/// </summary>
internal abstract class ListenerMethod(MethodInfo method)
{
    private static readonly ConcurrentDictionary<(MethodInfo, bool), ListenerMethod> known = new();

    public MethodInfo Method { get; } = method;

    /// <param name="method">Takes the event or nothing.</param>
    /// <param name="hasTarget">Whether the method is called on an object.</param>
    public static ListenerMethod Of(MethodInfo method, bool hasTarget) => known.GetOrAdd((method, hasTarget), make);

    /// <summary>Whether the method can be called for events of the type.</summary>
    public virtual bool Takes(Type eventType) => true;

    /// <summary>The target must have the method, and the method must take the event: this is not checked here.</summary>
    public abstract void Invoke(object? target, VRKEvent raised);

    private static ListenerMethod make((MethodInfo Method, bool HasTarget) key)
    {
        var (method, hasTarget) = key;
        var types = method.GetParameters().Select(static parameter => parameter.ParameterType).ToList();

        if (!method.IsStatic)
        {
            types.Insert(0, method.DeclaringType!);
        }

        var kind = (hasTarget, types.Count) switch
        {
            (true, 2) => typeof(OnTargetWithEvent<,>),
            (true, 1) => typeof(OnTarget<>),
            (false, 1) => typeof(WithEvent<>),
            (false, 0) => typeof(Plain),
            _ => throw new ArgumentException($"{method.Name} is no listener: it must take the event or nothing."),
        };

        return (ListenerMethod)Activator.CreateInstance(types.Count == 0 ? kind : kind.MakeGenericType([.. types]), method)!;
    }

    private sealed class OnTargetWithEvent<TTarget, TEvent>(MethodInfo method) : ListenerMethod(method)
        where TTarget : class
        where TEvent : class
    {
        private readonly Action<TTarget, TEvent> call = method.CreateDelegate<Action<TTarget, TEvent>>();

        public override bool Takes(Type eventType) => eventType.IsAssignableTo(typeof(TEvent));

        public override void Invoke(object? target, VRKEvent raised) => call(Unsafe.As<TTarget>(target!), Unsafe.As<TEvent>(raised));
    }

    private sealed class OnTarget<TTarget>(MethodInfo method) : ListenerMethod(method)
        where TTarget : class
    {
        private readonly Action<TTarget> call = method.CreateDelegate<Action<TTarget>>();

        public override void Invoke(object? target, VRKEvent raised) => call(Unsafe.As<TTarget>(target!));
    }

    private sealed class WithEvent<TEvent>(MethodInfo method) : ListenerMethod(method)
        where TEvent : class
    {
        private readonly Action<TEvent> call = method.CreateDelegate<Action<TEvent>>();

        public override bool Takes(Type eventType) => eventType.IsAssignableTo(typeof(TEvent));

        public override void Invoke(object? target, VRKEvent raised) => call(Unsafe.As<TEvent>(raised));
    }

    private sealed class Plain(MethodInfo method) : ListenerMethod(method)
    {
        private readonly Action call = method.CreateDelegate<Action>();

        public override void Invoke(object? target, VRKEvent raised) => call();
    }
}
