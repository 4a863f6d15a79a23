/*
 * Runs the server on its own from the command line, or replays and tries out matches without
 * starting it. Arguments that end in --trials or --match and a value print their results and
 * return; others are read one by one into the settings, with which the server starts and runs
 * until a signal ends it. The functions at the end parse the values of options and throw an
 * ArgumentException, which becomes exit code 2. Other failures caught here give 1, a normal end 0.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Microsoft.AspNetCore.Connections;
using vantrel.server;
using vantrel.server.cards;
using vantrel.server.matches.computer;
using vantrel.server.matches.records;
using vantrel.server.matches.text;

var settings = LocalServerSettings.ForPlayers with
{
    Port = 39389,
    DataFolder = LocalServerSettings.SharedFolder,
    AuthorityFolder = LocalServerSettings.SharedFolder,
    Log = Console.WriteLine,
    LongestSilence = TimeSpan.FromSeconds(15),
    OpponentPatience = TimeSpan.FromSeconds(2),
    IsForDevelopers = true,
};

try
{
    // Only the last two arguments count here, so the order decides: "--match x --trials 5" plays
    // theme decks, while "--trials 5 --match x" goes on below and takes its setup from the record.
    if (args is [.., "--trials", var much])
    {
        Trials.Print(overlooked(much), Trials.WithThemeDecks(CardSet.Shipped), Console.WriteLine);
        return 0;
    }

    if (args is [.., "--match", var written])
    {
        var cards = CardSet.Shipped;

        if (args is [.., "--told", var player, _, _])
        {
            // Players are counted from 1 on the command line and from 0 in the replay: "--told 1"
            // gives 0.
            Replay.PrintTold(written, number("--told", player) - 1, cards, Console.WriteLine);
        }
        else if (args is [.., "--sent", var client, _, _])
        {
            Replay.PrintSent(written, number("--sent", client) - 1, cards, Console.WriteLine, fromTheBeginning: false);
        }
        else if (args is [.., "--all", var listener, _, _])
        {
            Replay.PrintSent(written, number("--all", listener) - 1, cards, Console.WriteLine, fromTheBeginning: true);
        }
        else if (args is [.., "--trials", var how, _, _])
        {
            var setup = MatchRecord.Parse(written, cards).Setup;
            // All trials share the recorded setup but for the seed: with 40 recorded, number 3
            // gets 43.
            Trials.Print(overlooked(how), i => setup with { Seed = setup.Seed + (ulong)i }, Console.WriteLine);
        }
        else
        {
            Replay.Print(written, cards, Console.WriteLine);
        }

        return 0;
    }

    for (var i = 0; i < args.Length; i++)
    {
        // Options apply from left to right, so a later one wins. With --memory the certificates
        // still go to the shared folder, as AuthorityFolder stays set.
        settings = args[i] switch
        {
            "--port" => settings with { Port = port(value(ref i)) },
            "--data" => settings with { DataFolder = Path.GetFullPath(value(ref i)) },
            "--memory" => settings with { DataFolder = null },
            "--situation" => settings with { Situation = value(ref i) },
            "--content" => settings with { ContentFolder = Path.GetFullPath(value(ref i)) },
            "--host" => settings with { HostFolder = Path.GetFullPath(value(ref i)) },
            "--packer" => settings with { Packer = Path.GetFullPath(value(ref i)) },
            "--pace" => settings with { TournamentPace = Math.Clamp(number("--pace", value(ref i)), 1, 100) },
            "--definitions" => settings with { Definitions = number("--definitions", value(ref i)) },
            "--log" => settings with { LogsConversations = true },
            var other => throw new ArgumentException($"There is no option {other}."),
        };
    }

    using var server = LocalServer.Start(settings);
    Console.WriteLine($"""
        gateway          127.0.0.1:{server.GatewayPort}
        account service  {server.WebAddress}
        control          curl -K {server.ControlFile} {server.WebAddress}/control
        """);

    using var stop = new ManualResetEventSlim();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, end);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, end);
    stop.Wait();
    return 0;

    void end(PosixSignalContext signal)
    {
        // Without this the signal would end the process at once; so the wait returns instead, and
        // the server is disposed on the way out.
        signal.Cancel = true;
        stop.Set();
    }
}
catch (ArgumentException wrong)
{
    Console.Error.WriteLine($"{wrong.Message} \"--help\" explains the options.");
    return 2;
}
catch (FormatException wrong)
{
    Console.Error.WriteLine(wrong.Message);
    return 1;
}
catch (Exception taken) when (taken is SocketException { SocketErrorCode: SocketError.AddressAlreadyInUse } or { InnerException: AddressInUseException })
{
    // This clause has to stand before the next, which would catch these exceptions too.
    Console.Error.WriteLine(
        $"One of the ports {settings.Port} to {settings.Port + 2} is taken, perhaps by this server: then it runs already. If it doesn't, take others with --port.");
    return 1;
}
catch (Exception failed) when (failed is IOException or SocketException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"The server cannot start on port {settings.Port}: {failed.Message.TrimEnd('.')}.");
    return 1;
}

// Moves the loop's own index on, so that the value isn't read as an option next.
string value(ref int i) => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value.");

static int? overlooked(string text) => text == "thinks" ? null : number("--trials", text);

// The two ports after it are needed as well: 65533 is the highest, leaving 65534 and 65535.
static int port(string text) => number("--port", text) is > 0 and < 65534 and var port
    ? port
    : throw new ArgumentException($"--port needs a number below 65534, not \"{text}\".");

// Takes digits alone: "-1", "+1", " 1" and numbers too large for an int are refused.
static int number(string option, string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
    ? number
    : throw new ArgumentException($"{option} needs a number, not \"{text}\".");
