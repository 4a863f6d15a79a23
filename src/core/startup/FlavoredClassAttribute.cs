namespace vrk.core.startup;

/// <summary>Offers a class for what is asked for with all of these words, see <see cref="FlavoredClassFactory"/>.</summary>
[AttributeUsage(AttributeTargets.Class)]
[RegisteredAtStartup]
public sealed class FlavoredClassAttribute(params string[] flavors) : Attribute
{
    public IReadOnlyList<string> Flavors { get; } = flavors;
}
