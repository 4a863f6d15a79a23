namespace vrk.engine;

/// <summary>
/// Marks a parameter that takes a listener and doesn't keep it alive: it is held as long as the object whose method it
/// is. Only static methods and methods of objects that live on by themselves may be passed. A lambda that captures has
/// an object of its own, which the next collection would take, so the compiler refuses it.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class HeldWeaklyAttribute : Attribute;
