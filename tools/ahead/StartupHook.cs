/*
 * Records the methods that the runtime compiles during a run and saves them as an assembly when
 * the process exits. Initialize creates the listener, whose event callbacks collect method handles
 * in a dictionary until write stops them. It then turns each handle back into a method, swaps
 * shared generic code for a form that can be named, groups the results by the modules they need
 * and emits one global method per group, plus a list of the groups.
 */
using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Reflection;
using System.Reflection.Emit;

/// <summary>
/// The runtime calls it before any program that is started with it, see tools/ahead.sh. It notes which methods have to be compiled while the
/// program runs, in the form that the build understands: a module whose methods name them, in groups by the modules that they need.
/// </summary>
internal sealed class StartupHook : EventListener
{
    private const string runtime = "Microsoft-Windows-DotNETRuntime";
    private const EventKeywords compilation = (EventKeywords)0x10;
    private const uint isDynamic = 1;
    private const uint isCompiledNow = 8;

    private static readonly Type shared = typeof(object).Assembly.GetType("System.__Canon", throwOnError: true)!;

    /// <summary>
    /// Used as a set; the value means nothing. Events can come from several threads, and already
    /// while the base constructor runs, so it has to be made in an initializer, which C# runs
    /// before that constructor.
    /// </summary>
    private readonly ConcurrentDictionary<nint, bool> compiled = new();

    /// <summary>
    /// The runtime finds this by name, in a class StartupHook outside any namespace, so neither
    /// name may change.
    /// </summary>
    public static void Initialize()
    {
        var file = Environment.GetEnvironmentVariable("VANTREL_AHEAD") ?? throw new InvalidOperationException("VANTREL_AHEAD has to name a file.");
        var hook = new StartupHook();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => hook.write(file);
    }

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name == runtime)
        {
            EnableEvents(eventSource, EventLevel.Verbose, compilation);
        }
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        // Event names can end in a version, hence the prefix. Of the two flags only isCompiledNow
        // may be set: 10 & 9 is 8 and passes, 13 & 9 is 9 and is dropped as dynamic.
        if (eventData.EventName?.StartsWith("MethodLoadVerbose", StringComparison.Ordinal) == true
            && eventData.Payload is [ulong method, _, _, _, _, uint flags, ..]
            && (flags & (isDynamic | isCompiledNow)) == isCompiledNow)
        {
            compiled[(nint)method] = true;
        }
    }

    private static MethodBase find(nint method)
    {
        // The public way asks for the class too, which nobody has told.
        const BindingFlags hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;
        // Both lookups depend on non-public names that a change of runtime can break. The single
        // parameter picks the overload that needs no class.
        var handle = typeof(RuntimeMethodHandle).GetMethod("GetMethodInfo", hidden)!.Invoke(RuntimeMethodHandle.FromIntPtr(method), null);
        var find = Array.Find(
            typeof(object).Assembly.GetType("System.RuntimeType")!.GetMethods(hidden),
            static one => one.Name == "GetMethodBase" && one.GetParameters() is [{ ParameterType.Name: "IRuntimeMethodInfo" }])!;
        return (MethodBase)find.Invoke(null, [handle])!;
    }

    /// <summary>Code that all classes share is named by that for plain objects. Null if none of those would do.</summary>
    private static MethodBase? makeNameable(MethodBase method)
    {
        // For example, List<__Canon>.Add becomes List<object>.Add. Where object breaks a
        // constraint of the type or method, the Make call throws ArgumentException, and write
        // leaves the method out.
        try
        {
            var made = (MethodBase)makeNameable(method.DeclaringType!).GetMemberWithSameMetadataDefinitionAs(method);
            return method.IsGenericMethod
                ? ((MethodInfo)made).GetGenericMethodDefinition().MakeGenericMethod(Array.ConvertAll(method.GetGenericArguments(), makeNameable))
                : made;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    private static Type makeNameable(Type type) =>
        type == shared ? typeof(object)
        : type.IsSZArray ? makeNameable(type.GetElementType()!).MakeArrayType()
        : type.IsGenericType ? type.GetGenericTypeDefinition().MakeGenericType(Array.ConvertAll(type.GetGenericArguments(), makeNameable))
        : type;

    /// <summary>
    /// List&lt;Foo&gt;, with Foo from a module App, gives System.Private.CoreLib and then App.
    /// </summary>
    private static IEnumerable<string> modulesOf(Type type) =>
        type.HasElementType ? modulesOf(type.GetElementType()!) : [type.Assembly.GetName().Name!, .. type.GetGenericArguments().SelectMany(modulesOf)];

    /// <summary>The method's own module comes first.</summary>
    private static string groupOf(MethodBase method) =>
        string.Join(';', modulesOf(method.DeclaringType!).Concat(method.IsGenericMethod ? method.GetGenericArguments().SelectMany(modulesOf) : []).Distinct());

    private void write(string file)
    {
        // Stops the events first, so that what is compiled for the writing itself is not noted.
        Dispose();
        var assembly = new PersistedAssemblyBuilder(new AssemblyName("ahead"), typeof(object).Assembly);
        var module = assembly.DefineDynamicModule("ahead");
        var list = define("AssemblyDictionary").GetILGenerator();
        // Methods without a class have to go before makeNameable and groupOf, which both rely on
        // DeclaringType.
        var methods = compiled.Keys.Select(find)
            .Where(static method => method.DeclaringType is not null && method.Module != typeof(StartupHook).Module && !method.Module.Assembly.IsDynamic)
            .Select(makeNameable).OfType<MethodBase>();

        // The dictionary has no fixed order; ordinal sorting here and below keeps the output's
        // order the same for the same methods.
        foreach (var group in methods.GroupBy(groupOf).OrderBy(static group => group.Key, StringComparer.Ordinal))
        {
            var named = define(group.Key);
            var code = named.GetILGenerator();

            foreach (var method in group.OrderBy(static method => $"{method.DeclaringType} {method}", StringComparer.Ordinal))
            {
                // Emit has no overload for MethodBase, so a constructor goes in by its token.
                if (method is ConstructorInfo constructor)
                {
                    code.Emit(OpCodes.Ldtoken, module.GetMethodMetadataToken(constructor));
                }
                else
                {
                    code.Emit(OpCodes.Ldtoken, (MethodInfo)method);
                }

                // Takes the handle off again, since the stack has to be empty at Ret.
                code.Emit(OpCodes.Pop);
            }

            code.Emit(OpCodes.Ret);
            list.Emit(OpCodes.Ldstr, group.Key);
            list.Emit(OpCodes.Ldtoken, named);
            list.Emit(OpCodes.Pop);
        }

        list.Emit(OpCodes.Ret);
        // Completes the global methods, so it has to follow the last Emit and precede Save.
        module.CreateGlobalFunctions();
        assembly.Save(file);

        MethodBuilder define(string name) => module.DefineGlobalMethod(name, MethodAttributes.Public | MethodAttributes.Static, typeof(void), []);
    }
}
