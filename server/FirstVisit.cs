using System.Net;
using System.Net.Security;
using System.Security.Cryptography.X509Certificates;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.wire;

namespace vantrel.server;

/// <summary>
/// Much of what a server does is slow the first time only, since its code is compiled then. Where players wait for a server that has just
/// started, somebody else comes first: on other cores, while the game still loads its screens.
/// </summary>
internal static class FirstVisit
{
    /// <summary>What every client asks after the sign-in, each with its members.</summary>
    public const string Questions = """
        GetAllLocalizationReleases {"Locale":"en_US"}
        GetNotifications
        GetFeatureStatuses_v2
        GetDynamicVersions
        GetAchievements
        GetProtobufAllArchetypesList
        GetAllAbilitiesList
        GetGameTerms
        GetCollectionCount
        GetWeeklyCardProgress
        GetDailyWinRewardSchedule
        LeagueGetRanks
        GetActiveAsyncTournaments
        GetTournamentV2Status
        VantrelGetQCPManifest
        GetSpecializedCosmetics
        VantrelGetProgressionRewards
        GetWallet
        GetAllPurchasedDisplayProducts
        GetAvailableProducts
        RequestOverridePrices
        RequestSinglesPrices
        GetStoreSchema
        GetSetFilters
        GetArchetypeSets
        GetFriendRoster
        VantrelGetUpgrades
        MicroCampaignGetStaticData
        RequestHelpTips
        SurvivalModeGetRewards
        GetActiveDrafts
        GetDraftManifest
        VantrelGetCrucibleHeroes
        CrucibleModeGetRewards
        SurvivalModeGetStatus
        CrucibleModeGetStatus
        VantrelGetQueueTips
        GetDeckList
        GetDisplayDecks
        GetAllDeckFormatsList {"Version":2}
        GetGameModeFormats
        GetDeckSelectFlavorInfos
        GetAllOnboardingScripts
        GetChapterBattleStatus
        MicroCampaignGetProgress
        GetQuilBytes {"platform":"Linux"}
        GetRerollTime
        """;

    /// <summary>Asks the web services over an encrypted connection, as clients do, while the server still reads its content.</summary>
    public static async Task Connect(LocalServer server)
    {
        var trusted = new X509ChainPolicy { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck };
        trusted.CustomTrustStore.Add(server.Authority);
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false, SslOptions = new() { CertificateChainPolicy = trusted } });
        client.DefaultRequestVersion = HttpVersion.Version20;

        try
        {
            (await client.GetAsync($"{server.WebAddress}/bundlelists/categories.version")).Dispose();
        }
        catch (Exception ended) when (ended is HttpRequestException or OperationCanceledException)
        {
            // Whoever comes next learns what is wrong.
        }
    }

    /// <summary>Signs in to a server that nobody else sees, with the content of all others.</summary>
    /// <returns>What went wrong: see <see cref="LocalServer.Complaints"/>.</returns>
    public static IReadOnlyList<string> Make()
    {
        using var server = LocalServer.Start();
        var session = new Session(server, line: null);
        session.SignIn(server.Accounts.Make("somebody", LocalServer.TestPassword, Situation.Named("returning-player")));
        var number = 0u;

        foreach (var question in Questions.Split('\n'))
        {
            var (name, value) = question.Split(' ') is [var asked, var members] ? (asked, members) : (question, "{}");
            session.Receive(new Frame(++number, FrameFlags.None, Json.Write(Envelope.Parse(name, value))));
        }

        return server.Complaints;
    }
}
