using System.Reflection;
using System.Reflection.Metadata;

namespace vrk.engine.content;

/// <summary>
/// Finds the program's classes by the names that files use: the simple one, or as much of the full name as tells it from
/// others ("match.Row"). Covers every assembly beside the program that builds on the engine, used by its code or not.
/// Only names are read; an assembly is loaded when a file names a class of it.
/// </summary>
internal static class ClassIndex
{
    private static readonly Lazy<Dictionary<string, List<ClassName>>> byName = new(readAll);

    /// <summary>The class of that name that derives from the base or implements it.</summary>
    /// <returns>Null, or what is wrong with the name.</returns>
    public static string? Find(string name, Type wanted, out Type? found)
    {
        var matches = matching(name, wanted);
        found = matches.Count == 1 ? matches[0] : null;

        return matches.Count switch
        {
            1 => null,
            0 => $"There is no {describe(wanted)} \"{name}\"." + hint(name, wanted),
            _ => $"\"{name}\" may be {string.Join(" or ", matches.Select(type => type.FullName!.Replace('+', '.')).Order())}. Write more of the name.",
        };
    }

    private static string describe(Type wanted) =>
        wanted == typeof(Component) ? "component" : wanted == typeof(Asset) ? "data asset" : wanted.Name;

    private static string hint(string name, Type wanted) =>
        Nearest.Hint(name, byName.Value.Keys.Where(known => Nearest.IsNear(name, known) && matching(known, wanted).Count > 0));

    private static List<Type> matching(string name, Type wanted)
    {
        var matches = new List<Type>();

        foreach (var candidate in byName.Value.GetValueOrDefault(name[(name.LastIndexOf('.') + 1)..]) ?? [])
        {
            if (candidate.IsMeantBy(name) && candidate.Load() is { IsAbstract: false, ContainsGenericParameters: false } type && wanted.IsAssignableFrom(type))
            {
                matches.Add(type);
            }
        }

        // A class that extends another of the same name stands for it.
        var last = matches.FindAll(type => !matches.Exists(other => other.IsSubclassOf(type)));

        // A class inside another one is named with it where that matters.
        return last.FindAll(type => !type.IsNested) is { Count: > 0 } outer ? outer : last;
    }

    private static Dictionary<string, List<ClassName>> readAll()
    {
        var names = new Dictionary<string, List<ClassName>>();
        ProgramAssemblies.ReadFrom(typeof(ClassIndex).Assembly, assembly => read(assembly, names));
        return names;
    }

    private static void read(MetadataReader assembly, Dictionary<string, List<ClassName>> names)
    {
        var own = ProgramAssemblies.NameOf(assembly);

        foreach (var handle in assembly.TypeDefinitions)
        {
            var type = assembly.GetTypeDefinition(handle);
            var name = assembly.GetString(type.Name);

            // Those with a "<" are made by the compiler.
            if ((type.Attributes & TypeAttributes.Abstract) == 0 && name[0] != '<')
            {
                if (!names.TryGetValue(name, out var same))
                {
                    names[name] = same = new List<ClassName>(1);
                }

                same.Add(new ClassName(own, fullName(assembly, type)));
            }
        }
    }

    private static string fullName(MetadataReader assembly, TypeDefinition type)
    {
        var name = assembly.GetString(type.Name);

        if (type.GetDeclaringType() is { IsNil: false } outer)
        {
            return fullName(assembly, assembly.GetTypeDefinition(outer)) + "+" + name;
        }

        return type.Namespace.IsNil ? name : assembly.GetString(type.Namespace) + "." + name;
    }

    private sealed class ClassName(string assembly, string fullName)
    {
        private Type? type;

        /// <summary>Looked up once: files name most classes again and again.</summary>
        public Type? Load() => type ??= Assembly.Load(assembly).GetType(fullName);

        public bool IsMeantBy(string written) =>
            !written.Contains('.') || ("." + fullName.Replace('+', '.')).EndsWith("." + written, StringComparison.Ordinal);
    }
}
