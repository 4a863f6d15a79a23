using System.Globalization;
using System.Runtime.InteropServices;
using vantrel.server;

var settings = new LocalServerSettings
{
    Port = 39389,
    DataFolder = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vantrel-server"),
    Log = Console.WriteLine,
};

try
{
    for (var i = 0; i < args.Length; i++)
    {
        settings = args[i] switch
        {
            "--port" => settings with { Port = int.Parse(value(ref i), NumberStyles.None, CultureInfo.InvariantCulture) },
            "--data" => settings with { DataFolder = Path.GetFullPath(value(ref i)) },
            "--memory" => settings with { DataFolder = null },
            "--situation" => settings with { Situation = value(ref i) },
            "--log" => settings with { LogsConversations = true },
            var other => throw new ArgumentException($"There is no option {other}."),
        };
    }

    using var server = LocalServer.Start(settings);
    Console.WriteLine($"gateway          127.0.0.1:{server.GatewayPort}");
    Console.WriteLine($"account service  {server.WebAddress}");
    Console.WriteLine($"control          curl -k {server.WebAddress}control");

    using var stop = new ManualResetEventSlim();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, end);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, end);
    stop.Wait();
    return 0;

    void end(PosixSignalContext signal)
    {
        signal.Cancel = true;
        stop.Set();
    }
}
catch (Exception wrong) when (wrong is ArgumentException or FormatException or OverflowException or IOException or UnauthorizedAccessException or System.Net.Sockets.SocketException)
{
    Console.Error.WriteLine($"{wrong.Message} \"--help\" explains the options.");
    return 2;
}

string value(ref int i) => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value.");
