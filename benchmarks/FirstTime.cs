using System.Diagnostics;
using System.Globalization;
using System.Reflection;

namespace vantrel.benchmarks;

/// <summary>Measures what happens once in a program, with code that has never run: each trial is a program of its own.</summary>
internal static class FirstTime
{
    /// <summary>The first argument with which this program is such a trial.</summary>
    public const string Argument = "--first";

    private const int trials = 9;

    /// <param name="measure">A static method, which says how long it took.</param>
    /// <returns>The middle one of several trials.</returns>
    public static double Median(Func<double> measure) => Timing.Median(trials, () => tryOnce(measure.Method));

    /// <summary>Tries it once, in a program that takes this machine for one with a single processor.</summary>
    public static double OnOneProcessor(Func<double> measure) => tryOnce(measure.Method, processors: 1);

    /// <summary>Is the trial.</summary>
    public static void Run(TextWriter output, string type, string method) => output.WriteLine(
        Type.GetType(type, throwOnError: true)!.GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!.CreateDelegate<Func<double>>()()
            .ToString(CultureInfo.InvariantCulture));

    private static double tryOnce(MethodInfo measure, int? processors = null)
    {
        var call = new ProcessStartInfo(Environment.ProcessPath!, [Argument, measure.DeclaringType!.FullName!, measure.Name]) { RedirectStandardOutput = true };

        if (processors is { } count)
        {
            call.Environment["DOTNET_PROCESSOR_COUNT"] = $"{count:x}";
        }

        using var process = Process.Start(call)!;
        return double.Parse(process.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }
}
