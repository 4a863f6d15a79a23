using System.ComponentModel;
using System.Reflection;
using System.Runtime.CompilerServices;
using vrk.engine.content;

namespace vrk.core.startup;

/// <summary>The classes that start-up registers, see <see cref="RegisteredAtStartupAttribute"/>.</summary>
[EditorBrowsable(EditorBrowsableState.Never)]
public static class StartupClasses
{
    private static readonly List<Func<Type[]>> modules = [];
    private static readonly Lazy<Type[]> all = new(findAll);

    /// <summary>Called by what the compiler writes into each module, before any other code of the module runs.</summary>
    public static void Add(Func<Type[]> classesOfModule)
    {
        lock (modules)
        {
            modules.Add(classesOfModule);
        }
    }

    /// <summary>Those of the whole program, also of modules that nothing has used yet.</summary>
    internal static IReadOnlyList<Type> All => all.Value;

    private static Type[] findAll()
    {
        // Outside of the lock, which they take.
        callAll();

        lock (modules)
        {
            return [.. modules.SelectMany(static module => module())];
        }
    }

    private static void callAll()
    {
        var names = new List<string>();
        ProgramAssemblies.ReadFrom(typeof(StartupClasses).Assembly, assembly => names.Add(ProgramAssemblies.NameOf(assembly)));

        foreach (var name in names)
        {
            RuntimeHelpers.RunModuleConstructor(Assembly.Load(name).ManifestModule.ModuleHandle);
        }
    }
}
