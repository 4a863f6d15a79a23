/*
 * Loads the program's assemblies a second time in a load context of their own and has the JSON
 * class found there read a message, so the message name must lead to its type although the test
 * has used nothing else of that copy.
 */
using System.Reflection;
using System.Runtime.Loader;
using vantrel.content.messages;

namespace vantrel.tests.content;

public sealed class UnusedModuleTests
{
    [Fact]
    public void AMessage_IsKnownBeforeAnyCodeOfItsModuleHasRun()
    {
        var program = new FreshProgram();
        var json = program.LoadFromAssemblyName(typeof(JSON).Assembly.GetName()).GetType(typeof(JSON).FullName!)!;

        // No expected type is passed, so the name in the text alone decides what is made.
        var read = json.GetMethod(nameof(JSON.Deserialize), [typeof(string), typeof(Type)])!.Invoke(null, ["""{"name":"ContentCompleted","value":{}}""", null]);

        // A type loaded in two contexts is two different Type objects, so the full names are
        // compared.
        Assert.Equal(typeof(ContentCompleted).FullName, read!.GetType().FullName);
    }

    /// <summary>The program's modules once more, as they are before anything has used them.</summary>
    private sealed class FreshProgram() : AssemblyLoadContext("fresh")
    {
        protected override Assembly? Load(AssemblyName name)
        {
            var path = Path.Combine(AppContext.BaseDirectory, $"{name.Name}.dll");
            // Null hands the request on to the default context, which finds what does not lie
            // beside the tests.
            return File.Exists(path) ? LoadFromAssemblyPath(path) : null;
        }
    }
}
