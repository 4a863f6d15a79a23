namespace vrk.core.startup;

/// <summary>
/// Makes <see cref="ReflectionTypeInitializer"/> find classes: the subclasses of a class that carries it, and the classes
/// that carry, themselves or through a base or on a constructor, a marker whose own class carries it. The compiler lists
/// them while it builds a module, since looking for them among thousands takes longer than the rest of the start.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class RegisteredAtStartupAttribute : Attribute;
