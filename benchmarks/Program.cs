/*
 * Decides by the arguments what this process is. Certain first arguments make it a player, a
 * server, a first-time run or a wandering hunt and nothing else. Otherwise it runs the hunt by
 * name, or measures suites: a single name in this very process, none or several by starting itself
 * once for each. Exit codes carry the result back up: 0 for success, 1 for failure or an unknown
 * name, 2 for wrong options of the hunt.
 */
using System.Diagnostics;
using System.Reflection;
using vantrel.benchmarks;

// Figures alone go to the standard output. What the measured code prints goes elsewhere.
var output = Console.Out;
Console.SetOut(Console.Error);

// The pattern matches six arguments exactly. With any other number they fall through and are taken
// for names of suites.
if (args is [PlayerProcess.Argument, var username, var data, var gateway, var services, var authority])
{
    PlayerProcess.Run(output, username, data, gateway, services, authority);
    return 0;
}

if (args is [ServerProcess.Argument, var folder, var port, var players])
{
    ServerProcess.Run(TextWriter.Synchronized(output), folder, port, players);
    return 0;
}

if (args is [FirstTime.Argument, var type, var method])
{
    FirstTime.Run(output, type, method);
    return 0;
}

if (args is [CuriousHunt.Argument, .. var way])
{
    CuriousHunt.Wander(output, way);
    return 0;
}

var check = args.Contains("--check");
var names = args.Where(argument => argument != "--check").ToArray();

if (names is [CuriousHunt.Name, .. var options])
{
    try
    {
        return CuriousHunt.Run(output, options) ? 0 : 1;
    }
    catch (ArgumentException wrong)
    {
        Console.Error.WriteLine($"{wrong.Message} \"--help\" explains the options.");
        return 2;
    }
}

var suites = Assembly.GetExecutingAssembly().GetTypes()
    .Where(type => type.IsAssignableTo(typeof(ISuite)) && !type.IsInterface)
    .ToDictionary(type => type.Name.Replace("Suite", "").ToLowerInvariant());

if (names.FirstOrDefault(name => !suites.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no suite \"{unknown}\". There are: {string.Join(", ", suites.Keys.Order())}; and {CuriousHunt.Name}, which is no measurement.");
    return 1;
}

if (names is not [var single])
{
    // Each in a program of its own: what others leave in memory, or have running, counts for nothing.
    var failed = 0;

    foreach (var name in names.Length > 0 ? names : [.. suites.Keys.Order()])
    {
        // The switch is handed on because without it a suite ends with 0 even if it misses a
        // limit.
        using var suite = Process.Start(Environment.ProcessPath!, check ? [name, "--check"] : [name]);
        suite.WaitForExit();
        failed += suite.ExitCode == 0 ? 0 : 1;
    }

    return failed > 0 ? 1 : 0;
}

var figures = new Figures(output);
((ISuite)Activator.CreateInstance(suites[single])!).Measure(figures);
return check && figures.Missed > 0 ? 1 : 0;
