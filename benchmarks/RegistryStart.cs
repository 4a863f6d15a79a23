using System.Reflection;
using System.Reflection.Emit;
using vrk.core.startup;

namespace vantrel.benchmarks;

/// <summary>
/// Measures how long start-up takes to register message classes. That happens once in a program, with code that has never
/// run before, so each trial loads the program's modules anew.
/// </summary>
internal static class RegistryStart
{
    private const int trials = 7;

    /// <returns>The middle one of several trials.</returns>
    public static double Milliseconds(int messages)
    {
        var file = Path.GetTempFileName();

        try
        {
            write(file, messages);
            return Timing.Median(trials, () => run(file));
        }
        finally
        {
            File.Delete(file);
        }
    }

    private static double run(string file)
    {
        var program = new FreshProgram();
        var classes = program.LoadFromAssemblyPath(file).GetType("Messages")!.GetMethod("All")!;
        program.Load(typeof(StartupClasses)).GetMethod(nameof(StartupClasses.Add))!
            .Invoke(null, [classes.CreateDelegate<Func<Type[]>>()]);
        var initialize = program.Load(typeof(ReflectionTypeInitializer))
            .GetMethod(nameof(ReflectionTypeInitializer.Initialize))!.CreateDelegate<Action>();
        return Timing.Of(initialize);
    }

    /// <summary>Writes a module with message classes and what the compiler adds to it: a method that lists them.</summary>
    private static void write(string file, int messages)
    {
        var assembly = new PersistedAssemblyBuilder(new AssemblyName("Messages"), typeof(object).Assembly);
        var module = assembly.DefineDynamicModule("Messages");
        var list = module.DefineType("Messages", TypeAttributes.Public);
        var code = list.DefineMethod("All", MethodAttributes.Public | MethodAttributes.Static, typeof(Type[]), []).GetILGenerator();
        code.Emit(OpCodes.Ldc_I4, messages);
        code.Emit(OpCodes.Newarr, typeof(Type));

        for (var i = 0; i < messages; i++)
        {
            var message = module.DefineType($"Message{i}", TypeAttributes.Public | TypeAttributes.Sealed, typeof(NetworkMessageEvent));
            code.Emit(OpCodes.Dup);
            code.Emit(OpCodes.Ldc_I4, i);
            code.Emit(OpCodes.Ldtoken, message);
            code.Emit(OpCodes.Call, typeof(Type).GetMethod(nameof(Type.GetTypeFromHandle))!);
            code.Emit(OpCodes.Stelem_Ref);
            message.CreateType();
        }

        code.Emit(OpCodes.Ret);
        list.CreateType();
        assembly.Save(file);
    }
}
