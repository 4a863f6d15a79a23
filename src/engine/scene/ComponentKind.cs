/*
 * Inspects a component class by reflection when Of first meets it, and caches the answer per type.
 * Component.Traits keeps the result on each instance; Copying calls Make for an empty twin, then
 * Copier to fill it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace vrk.engine.scene;

/// <summary>Which hooks a component class overrides, so that only components are visited that do something in them.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> kinds = new();

    public readonly bool Switched;
    public readonly bool Enabled;
    public readonly bool Disabled;
    public readonly bool Frame;
    public readonly bool LateFrame;
    public readonly bool ChildrenChanged;
    public readonly bool RectChanged;

    private readonly Type type;
    private MemberCopier? copier;

    private ComponentKind(Type type)
    {
        this.type = type;
        Switched = overrides(type, nameof(Component.Switched), typeof(bool));
        Enabled = overrides(type, nameof(Component.OnEnabled));
        Disabled = overrides(type, nameof(Component.OnDisabled));
        Frame = overrides(type, nameof(Component.OnFrame));
        LateFrame = overrides(type, nameof(Component.OnLateFrame));
        ChildrenChanged = overrides(type, nameof(Component.OnChildrenChanged));
        RectChanged = overrides(type, nameof(Component.OnRectChanged));
    }

    /// <summary>Copies the authored members from one component of the class to another.</summary>
    public MemberCopier Copier => copier ??= AuthoredType.Of(type).Copier;

    /// <summary>
    /// Needs a parameterless constructor, which may be private; without one this throws.
    /// </summary>
    public Component Make() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>
    /// Racing threads may both build a kind, but all get the one that was stored.
    /// </summary>
    public static ComponentKind Of(Type type) => kinds.GetOrAdd(type, static type => new ComponentKind(type));

    /// <summary>
    /// Finds the most derived version, so an override in an intermediate base class counts too.
    /// Parameters must match exactly, hence the bool for Switched.
    /// </summary>
    private static bool overrides(Type type, string hook, params Type[] parameters) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, parameters)!.DeclaringType != typeof(Component);
}
