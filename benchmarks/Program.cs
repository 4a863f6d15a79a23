using System.Reflection;
using vantrel.benchmarks;

// Figures alone go to the standard output. What the measured code prints goes elsewhere.
var output = Console.Out;
Console.SetOut(Console.Error);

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

var check = args.Contains("--check");
var names = args.Where(argument => argument != "--check").ToArray();
var suites = Assembly.GetExecutingAssembly().GetTypes()
    .Where(type => type.IsAssignableTo(typeof(ISuite)) && !type.IsInterface)
    .ToDictionary(type => type.Name.Replace("Suite", "").ToLowerInvariant());

if (names.FirstOrDefault(name => !suites.ContainsKey(name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no suite \"{unknown}\". There are: {string.Join(", ", suites.Keys.Order())}.");
    return 1;
}

var figures = new Figures(output);

foreach (var name in names.Length > 0 ? names : [.. suites.Keys.Order()])
{
    ((ISuite)Activator.CreateInstance(suites[name])!).Measure(figures);
}

return check && figures.Missed > 0 ? 1 : 0;
