using System.Reflection;
using System.Reflection.Metadata;

namespace vrk.engine.content;

/// <summary>
/// Finds the program's classes by the names that files use: the simple one, or as much of the full name as tells it from
/// others ("match.Row"). Covers every assembly of the program that builds on the engine. Only names are read at first;
/// a class is loaded when a file uses it.
/// </summary>
internal static class ClassIndex
{
    private static readonly Lock door = new();
    private static readonly HashSet<string> seen = [];
    private static readonly Dictionary<string, List<(Assembly Assembly, string FullName)>> byName = [];
    private static int assemblies;

    /// <summary>The class of that name that derives from the base or implements it.</summary>
    /// <returns>Null, or what is wrong with the name.</returns>
    public static string? Find(string name, Type wanted, out Type? found)
    {
        lock (door)
        {
            scanNew();
            var matches = matching(name, wanted);
            found = matches.Count == 1 ? matches[0] : null;

            return matches.Count switch
            {
                1 => null,
                0 => $"There is no {describe(wanted)} \"{name}\"." + hint(name, wanted),
                _ => $"\"{name}\" may be {string.Join(" or ", matches.Select(type => type.FullName!.Replace('+', '.')).Order())}. Write more of the name.",
            };
        }
    }

    private static string describe(Type wanted) =>
        wanted == typeof(Component) ? "component" : wanted == typeof(Asset) ? "data asset" : wanted.Name;

    private static List<Type> matching(string name, Type wanted)
    {
        var matches = new List<Type>();

        if (byName.TryGetValue(name[(name.LastIndexOf('.') + 1)..], out var candidates))
        {
            foreach (var (assembly, fullName) in candidates)
            {
                var dotted = fullName.Replace('+', '.');

                if ((dotted.Length == name.Length || dotted.EndsWith("." + name, StringComparison.Ordinal) || !name.Contains('.'))
                    && assembly.GetType(fullName) is { IsAbstract: false, ContainsGenericParameters: false } type
                    && wanted.IsAssignableFrom(type))
                {
                    matches.Add(type);
                }
            }
        }

        // A class inside another one is named with it where that matters.
        return matches.FindAll(type => !type.IsNested) is { Count: > 0 } outer ? outer : matches;
    }

    private static string hint(string name, Type wanted) =>
        Nearest.Hint(name, byName.Keys.Where(known => Nearest.IsNear(name, known) && matching(known, wanted).Count > 0));

    private static void scanNew()
    {
        var loaded = AppDomain.CurrentDomain.GetAssemblies();

        if (loaded.Length == assemblies)
        {
            return;
        }

        foreach (var assembly in loaded)
        {
            scan(assembly);
        }

        assemblies = AppDomain.CurrentDomain.GetAssemblies().Length;
    }

    private static void scan(Assembly assembly)
    {
        if (assembly.IsDynamic || !seen.Add(assembly.FullName!) || isForeign(assembly.GetName().Name!))
        {
            return;
        }

        var engine = typeof(ClassIndex).Assembly;
        var references = assembly.GetReferencedAssemblies();

        if (assembly != engine && !Array.Exists(references, reference => reference.Name == engine.GetName().Name))
        {
            return;
        }

        readNames(assembly);

        // What the program references is loaded only once code needs it, and files may name its classes before.
        foreach (var reference in references)
        {
            if (!isForeign(reference.Name!) && !seen.Contains(reference.FullName))
            {
                scan(Assembly.Load(reference));
            }
        }
    }

    private static bool isForeign(string assembly) =>
        assembly.StartsWith("System", StringComparison.Ordinal)
        || assembly.StartsWith("Microsoft", StringComparison.Ordinal)
        || assembly is "mscorlib" or "netstandard";

    private static unsafe void readNames(Assembly assembly)
    {
        if (!assembly.TryGetRawMetadata(out var start, out var length))
        {
            return;
        }

        var names = new MetadataReader(start, length);

        foreach (var handle in names.TypeDefinitions)
        {
            var type = names.GetTypeDefinition(handle);

            if ((type.Attributes & (TypeAttributes.Interface | TypeAttributes.Abstract)) == 0)
            {
                var name = names.GetString(type.Name);

                // Made by the compiler.
                if (name[0] == '<')
                {
                    continue;
                }

                if (!byName.TryGetValue(name, out var same))
                {
                    byName[name] = same = new List<(Assembly, string)>(1);
                }

                same.Add((assembly, fullName(names, type)));
            }
        }
    }

    private static string fullName(MetadataReader names, TypeDefinition type)
    {
        var name = names.GetString(type.Name);

        if (type.GetDeclaringType() is { IsNil: false } outer)
        {
            return fullName(names, names.GetTypeDefinition(outer)) + "+" + name;
        }

        var space = names.GetString(type.Namespace);
        return space.Length == 0 ? name : space + "." + name;
    }
}
