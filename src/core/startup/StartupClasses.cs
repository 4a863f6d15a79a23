using System.ComponentModel;

namespace vrk.core.startup;

/// <summary>The classes that start-up registers, see <see cref="RegisteredAtStartupAttribute"/>.</summary>
[EditorBrowsable(EditorBrowsableState.Never)]
public static class StartupClasses
{
    private static readonly List<Func<Type[]>> modules = [];

    /// <summary>Called by what the compiler writes into each module, before any other code of the module runs.</summary>
    public static void Add(Func<Type[]> classesOfModule)
    {
        lock (modules)
        {
            modules.Add(classesOfModule);
        }
    }

    /// <summary>Those of all modules that are in use, in the order of their files.</summary>
    internal static Type[] All()
    {
        lock (modules)
        {
            return [.. modules.SelectMany(static module => module())];
        }
    }
}
