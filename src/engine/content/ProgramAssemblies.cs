using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace vrk.engine.content;

/// <summary>The assemblies beside the program, used by its code or not.</summary>
public static class ProgramAssemblies
{
    /// <summary>Reads what is written in this assembly and in those that build on it, without loading them.</summary>
    public static void ReadFrom(Assembly basis, Action<MetadataReader> read)
    {
        var name = basis.GetName().Name!;
        var all = (string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!;

        foreach (var path in all.Split(Path.PathSeparator))
        {
            if (path.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal) && !isOfRuntime(Path.GetFileName(path)))
            {
                using var file = new PEReader(File.OpenRead(path));
                var assembly = file.GetMetadataReader();

                if (NameOf(assembly) == name ||
                    assembly.AssemblyReferences.Any(reference => assembly.StringComparer.Equals(assembly.GetAssemblyReference(reference).Name, name)))
                {
                    read(assembly);
                }
            }
        }
    }

    public static string NameOf(MetadataReader assembly) => assembly.GetString(assembly.GetAssemblyDefinition().Name);

    /// <summary>A complete program has some 350 of these beside it, and opening them takes longer than all else that is read here.</summary>
    private static bool isOfRuntime(string file) =>
        file.StartsWith("System.", StringComparison.Ordinal) || file.StartsWith("Microsoft.", StringComparison.Ordinal);
}
