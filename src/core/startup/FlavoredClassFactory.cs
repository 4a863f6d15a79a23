using System.Reflection;

namespace vrk.core.startup;

/// <summary>Makes objects of the class that fits a set of words best.</summary>
public static class FlavoredClassFactory
{
    /// <summary>Those with the most flavours come first: they are the most specific.</summary>
    private static readonly Lazy<(Type Type, string[] Flavors)[]> flavoredClasses = new(static () =>
        [.. AllFlavoredClassTypes()
            .Select(static type => (type, (string[])[.. GetAttribute(type)!.Flavors.Distinct()]))
            .OrderByDescending(static entry => entry.Item2.Length)]);

    /// <summary>All classes of the program that carry a <see cref="FlavoredClassAttribute"/>, themselves or through a base.</summary>
    public static IEnumerable<Type> AllFlavoredClassTypes() => StartupClasses.All.Where(static type => GetAttribute(type) is not null);

    public static FlavoredClassAttribute? GetAttribute(Type type) => type.GetCustomAttribute<FlavoredClassAttribute>();

    /// <summary>
    /// Makes an object of the class with the most flavours, all of them among the asked ones. Its constructor must take
    /// arguments of exactly these types.
    /// </summary>
    /// <returns>Null if no class fits.</returns>
    public static T? Create<T>(IReadOnlyCollection<string> flavors, params object[] constructorArguments)
        where T : class
    {
        foreach (var (type, needed) in flavoredClasses.Value)
        {
            if (type.IsAssignableTo(typeof(T)) && needed.All(flavors.Contains))
            {
                var types = Array.ConvertAll(constructorArguments, static argument => argument.GetType());
                var constructor = type.GetConstructors().FirstOrDefault(
                    found => found.GetParameters().Select(static parameter => parameter.ParameterType).SequenceEqual(types));
                return (T)(constructor ?? throw new MissingMethodException(type.FullName, ".ctor")).Invoke(constructorArguments);
            }
        }

        return null;
    }
}
