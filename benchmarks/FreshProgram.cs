using System.Reflection;
using System.Runtime.Loader;

namespace vantrel.benchmarks;

/// <summary>
/// Loads the program's modules once more, with code that has never run and statics that are not set, and takes the library's
/// as they are. So what happens once in a program can be measured several times.
/// </summary>
internal sealed class FreshProgram() : AssemblyLoadContext("fresh")
{
    /// <summary>Finds the module of a class, and in it the class.</summary>
    public Type Load(Type type) => LoadFromAssemblyName(type.Assembly.GetName()).GetType(type.FullName!)!;

    protected override Assembly? Load(AssemblyName name)
    {
        var path = Path.Combine(AppContext.BaseDirectory, name.Name + ".dll");
        return File.Exists(path) ? LoadFromAssemblyPath(path) : null;
    }
}
