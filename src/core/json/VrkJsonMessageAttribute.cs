using vrk.core.startup;

namespace vrk.core.json;

/// <summary>
/// Marks messages: objects of the class and its subclasses travel as <c>{"name": "TheirClass", "value": {…}}</c>, and the
/// reader finds the class by that name. So no two messages of the program may share a simple class name.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
[RegisteredAtStartup]
public class VrkJsonMessageAttribute : Attribute;
