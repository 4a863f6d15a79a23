using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography.X509Certificates;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.server;
using vantrel.testing;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.networking;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>The whole game in a process of its own, which can be killed at any moment. It says in a line what is up whenever that changes.</summary>
internal sealed class PlayerProcess : IDisposable
{
    /// <summary>The first argument with which this program is such a player.</summary>
    public const string Argument = "--player";

    private readonly Process process;

    /// <param name="server">Whom it plays on.</param>
    /// <param name="authority">The folder where that keeps its certificates.</param>
    /// <param name="username">An account of the server.</param>
    /// <param name="data">The player's files, which stay.</param>
    public PlayerProcess(LocalServer server, string authority, string username, string data) =>
        process = Process.Start(new ProcessStartInfo(
            Environment.ProcessPath!,
            [
                Argument, username, data, server.GatewayPort.ToString(CultureInfo.InvariantCulture), server.WebAddress,
                Path.Combine(authority, LocalServerSettings.AuthorityFile),
            ])
        { RedirectStandardOutput = true })!;

    public bool HasEnded => process.HasExited;

    /// <summary>Waits for the next thing that is up.</summary>
    /// <returns>Null once the game has ended.</returns>
    public string? Listen() => process.StandardOutput.ReadLine();

    /// <summary>Lets it play on by itself.</summary>
    public void Ignore() => process.BeginOutputReadLine();

    /// <summary>As the system does it, without a word to the game.</summary>
    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    /// <summary>Is the player, until somebody ends it.</summary>
    public static void Run(TextWriter output, string username, string data, string gatewayPort, string webAddress, string authority)
    {
        using var game = new HeadlessGame(Repository.Content, data);
        game.Host.Options["gatewayPort"] = gatewayPort;
        game.Host.Options["webServices"] = webAddress;
        game.Host.Options["skipOpening"] = "true";
        game.Host.Options["autoLoginUser"] = username;
        game.Host.Options["autoLoginPassword"] = "secret";
        LocalAuthority.Trust(X509Certificate2.CreateFromPem(File.ReadAllText(authority)));
        game.Engine.Scenes.Load(nameof(VtrScenes.BundleLoader));
        var player = new RestlessPlayer(game, username.Length);
        var start = Stopwatch.GetTimestamp();
        var last = "";

        for (var frame = 1; ; frame++)
        {
            player.RunFrame(HeadlessGame.FrameTime);

            if (describe() is var now && now != last)
            {
                output.WriteLine(last = now);
            }

            SpinWait.SpinUntil(() => Stopwatch.GetElapsedTime(start).TotalSeconds >= frame * HeadlessGame.FrameTime);
        }
    }

    private static string describe()
    {
        if (VtrScenesUtil.GetCurrentVtrScene() is var scene && scene != VtrScenes.Playmat)
        {
            return $"{scene}";
        }

        var match = Finder.FindOrThrow<CurrentMatch>();
        var moment = match.EndMsg is not null ? "over"
            : !Finder.TryFind(out Selection? selection) || selection.CurrentOffer is not { } offer ? "waits"
            : offer is IMulliganChoice ? "first hand"
            : MatchQueues.Find().GetSelectionTimeline?.AttackMap?.HasAttackers() == true ? "fight"
            : offer.Current is IIntegerSelection or IDetailedCustomChoice or ICustomChoice ? "question"
            : "turn";
        return $"{moment} {match.GameID}";
    }
}
