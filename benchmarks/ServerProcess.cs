using System.Diagnostics;
using System.Globalization;
using System.Net.NetworkInformation;
using System.Security.Cryptography.X509Certificates;
using vantrel.server;
using vantrel.server.testing;

namespace vantrel.benchmarks;

/// <summary>The game server in a process of its own, which can be killed at any moment and started again where it was.</summary>
internal sealed class ServerProcess : IDisposable
{
    /// <summary>The first argument with which this program is such a server.</summary>
    public const string Argument = "--server";

    private const string ready = "ready";

    private readonly string[] arguments;
    private readonly List<string> complaints = [];
    private Process process;

    /// <param name="folder">Where it keeps everything.</param>
    /// <param name="players">How many accounts there are. Their names are those of <see cref="Lives"/>.</param>
    public ServerProcess(string folder, int players)
    {
        var port = FindPort();
        arguments = [Argument, folder, $"{port}", $"{players}"];
        process = start();
        Address = new ServerAddress(
            port, $"https://127.0.0.1:{port + 1}", X509Certificate2.CreateFromPem(File.ReadAllText(Path.Combine(folder, LocalServerSettings.AuthorityFile))));
    }

    public ServerAddress Address { get; }

    /// <summary>What went wrong there.</summary>
    public IReadOnlyList<string> Complaints
    {
        get
        {
            lock (complaints)
            {
                return [.. complaints];
            }
        }
    }

    /// <summary>A server needs three in a row. The system gives none of these to others.</summary>
    public static int FindPort()
    {
        var taken = IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Select(static listener => listener.Port).ToHashSet();
        return Enumerable.Range(21_000, 9000).First(one => !taken.Contains(one) && !taken.Contains(one + 1) && !taken.Contains(one + 2));
    }

    /// <summary>As the system does it, without a word to the server. Then it begins again.</summary>
    public void Kill()
    {
        Dispose();
        process = start();
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>Is the server, until somebody ends it.</summary>
    public static void Run(TextWriter output, string folder, string port, string players)
    {
        using var server = LocalServer.Start(
            new LocalServerSettings { DataFolder = folder, Port = int.Parse(port, CultureInfo.InvariantCulture), Log = output.WriteLine });
        var first = Path.Combine(folder, ready);

        if (!File.Exists(first))
        {
            Parallel.For(0, int.Parse(players, CultureInfo.InvariantCulture), number =>
            {
                server.MakeAccount(Lives.NameOf(number), "secret", "returning-player");
                server.Give(Lives.NameOf(number), "gold", 20_000);
            });
            File.WriteAllText(first, "");
        }

        output.WriteLine(ready);
        Thread.Sleep(Timeout.Infinite);
    }

    private Process start()
    {
        var started = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true })!;
        var lines = started.StandardOutput;

        while (lines.ReadLine() is var line && line != ready)
        {
            note(line ?? throw new InvalidOperationException("The server doesn't start."));
        }

        Task.Run(() =>
        {
            while (lines.ReadLine() is { } line)
            {
                note(line);
            }
        });
        return started;
    }

    private void note(string line)
    {
        lock (complaints)
        {
            if (line.Contains(" ! ", StringComparison.Ordinal))
            {
                complaints.Add(line);
            }
        }
    }
}
