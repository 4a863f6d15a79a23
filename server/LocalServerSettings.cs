namespace vantrel.server;

/// <summary>How a <see cref="LocalServer"/> runs. As it is, it suits tests: in memory, on free ports.</summary>
public sealed record LocalServerSettings
{
    /// <summary>Holds the certificate that clients have to trust.</summary>
    public const string AuthorityFile = "authority.pem";

    /// <summary>What players meet, whether the server runs alone or inside their game.</summary>
    public static LocalServerSettings ForPlayers { get; } = new()
    {
        ThinkingTime = TimeSpan.FromSeconds(0.5),
        LongestWay = TimeSpan.FromSeconds(3),
        SparesBeginners = true,
        IntroducesPlayers = true,
        AsksForLooks = true,
    };

    /// <summary>Where a server that runs alone keeps its certificates, and its data unless told otherwise, among the user's local data.</summary>
    public static string SharedFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "vantrel-server");

    /// <summary>The gateway's port; the web services and the game have the next two. Any free ports when 0.</summary>
    public int Port { get; init; }

    /// <summary>Where accounts and certificates are kept. In memory if there is none.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the certificates are kept in place of the data folder, so that clients in other programs find them.</summary>
    public string? AuthorityFolder { get; init; }

    /// <summary>The situation in which new accounts begin, such as guests.</summary>
    public string Situation { get; init; } = "new-player";

    /// <summary>The folder of the content files, laid out like "content"; that one if there is none.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>The folder of packed content that clients can download; there is none to download without it.</summary>
    public string? HostFolder { get; init; }

    /// <summary>
    /// Whether there are test accounts, whose password everybody knows, and whoever has the <see cref="LocalServer.ControlKey"/> can control
    /// the server from outside. Never where people play.
    /// </summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>
    /// Whether the server runs inside the game of those whose accounts it has. Who has its <see cref="LocalServer.OwnerKey"/> then sits at this
    /// machine, and can choose a new password. Never where it serves others.
    /// </summary>
    public bool IsPlayersOwn { get; init; }

    /// <summary>
    /// Whether somebody waits for the server to start. Then it does once, ahead of them, what takes long the first time: see
    /// <see cref="FirstVisit"/>.
    /// </summary>
    public bool IsAwaited { get; init; }

    /// <summary>The program that packs content into that folder; without one somebody else does.</summary>
    public string? Packer { get; init; }

    /// <summary>How many definitions of cards and products there are at least. Copies make up the number, to measure clients with.</summary>
    public int Definitions { get; init; }

    /// <summary>
    /// Clients acknowledge messages and have theirs acknowledged. Without it a client that reconnects may have missed some.
    /// </summary>
    public bool Acknowledges { get; init; } = true;

    /// <summary>Clients may go on with their sessions after the line broke.</summary>
    public bool AllowsReconnecting { get; init; } = true;

    /// <summary>How long clients may try that.</summary>
    public TimeSpan ReconnectDuration { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>
    /// After so long without a word of a client that plays, its line counts as lost, so that no opponent waits for somebody who has vanished.
    /// </summary>
    public TimeSpan LongestSilence { get; init; } = Timeout.InfiniteTimeSpan;

    /// <summary>How long the account service's tokens prove anything.</summary>
    public TimeSpan TokenLifetime { get; init; } = TimeSpan.FromDays(1);

    /// <summary>How long somebody who wants to play waits for another player before the computer plays with them.</summary>
    public TimeSpan OpponentPatience { get; init; }

    /// <summary>How long the computer thinks about each decision of a match at most. Without any time it plays by instinct.</summary>
    public TimeSpan ThinkingTime { get; init; }

    /// <summary>Whether the computer lets those win who haven't won often yet.</summary>
    public bool SparesBeginners { get; init; }

    /// <summary>Whether new players begin with the campaign that introduces them. Otherwise they have it behind them, as everybody else has.</summary>
    public bool IntroducesPlayers { get; init; }

    /// <summary>Whether new players choose a portrait and their first totem. Otherwise they have both already, as everybody else has.</summary>
    public bool AsksForLooks { get; init; }

    /// <summary>
    /// How many times as fast as the clock tournaments go by. Matches in them take as long as ever. More than 100 leads beyond the last date there is.
    /// </summary>
    public double TournamentPace { get; init; } = 1;

    /// <summary>How long players whom others wait for may think in a turn of theirs, all in all.</summary>
    public TimeSpan TurnTime { get; init; } = TimeSpan.FromSeconds(90);

    /// <summary>How long they may think about anything else.</summary>
    public TimeSpan AnswerTime { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>
    /// How late an answer may come that players have given while they saw some time left. On a slow line it takes that long, and on a slow machine.
    /// </summary>
    public TimeSpan LongestWay { get; init; }

    /// <summary>How long they have for their decks between two games of a match.</summary>
    public TimeSpan SidedeckTime { get; init; } = TimeSpan.FromSeconds(90);

    /// <summary>From which all follows that is left to chance, for whoever has to see the same again. None where people play.</summary>
    public uint? Seed { get; init; }

    /// <summary>Receives a line for everything worth knowing, from any thread.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>Log every conversation as well.</summary>
    public bool LogsConversations { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Where the certificates are; in memory if there is none.</summary>
    internal string? CertificateFolder => AuthorityFolder ?? DataFolder;
}
