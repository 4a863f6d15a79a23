namespace vrk.core.matchmaking;

/// <summary>Why the player didn't get a match.</summary>
public static class MatchmakingErrorCodes
{
    public const int INVALID_DECK_FOR_QUEUE = 2510000;
    public const int COULD_NOT_JOIN_QUEUE_UNSPECIFIC = 2520000;
    public const int ALREADY_IN_QUEUE = 2520001;
    public const int ALREADY_IN_GAME = 2520002;

    public const int INVALID_DECK = 2520011;

    /// <summary>The other player said no to a match that has begun.</summary>
    public const int UNEXPECTED_MATCH_REQUEST_REJECTED = 2520012;

    public const int SPECIFIC_CLIENT_NOT_ONLINE = 2520013;
    public const int SPECIFIC_CLIENT_ALREADY_INGAME = 2520014;
    public const int GAME_DOES_NOT_EXIST = 2520016;
    public const int SPECIFIC_CLIENT_IN_QUEUE = 2520017;

    /// <summary>It is worth asking again at once.</summary>
    public const int MATCH_FAILURE = 2520018;

    public const int OBSERVE_FAILURE = 2520019;
    public const int TOURNAMENT_OVER = 2520020;
    public const int TOURNAMENT_SERVER_ERROR = 2520021;
    public const int TOURNAMENT_MAX_GAMES = 2520022;
    public const int TOURNAMENT_MAX_LOSSES = 2520023;
    public const int TOURNAMENT_MAX_WINS = 2520024;
    public const int JOINED_QUEUE_TOO_QUICKLY = 2520025;

    /// <summary>The server says itself why.</summary>
    public const int MATCH_REQUEST_ERROR = 2520026;

    /// <summary>The client lacks what the player would see of the match.</summary>
    public const int SCENE_MISSING = 2520028;

    /// <summary>A match was found, but never began.</summary>
    public const int MATCH_WITHOUT_STATE = 2520027;

    /// <summary>The session ended, or somebody here gave the request up.</summary>
    public const int TERMINATED = -3;

    private const string prefix = "matchmaking.error.";

    /// <summary>By the reason that the server gives, without its prefix.</summary>
    private static readonly Dictionary<string, int> codes = new(StringComparer.OrdinalIgnoreCase)
    {
        ["AlreadyInQueue"] = ALREADY_IN_QUEUE,
        ["AlreadyInGame"] = ALREADY_IN_GAME,
        ["InvalidTournamentEntry"] = 2520003,
        ["InvalidRaidTarget"] = 2520004,
        ["AlreadyPlayedDailyChallenge"] = 2520005,
        ["DataRetrievalTimeout"] = 2520006,
        ["InvalidAccount"] = 2520007,
        ["InvalidQueue"] = 2520008,
        ["LockedQueue"] = 2520009,
        ["BlockedYou"] = 2520010,
        ["InvalidDeck"] = INVALID_DECK,
        ["ScheduledDraftExpired"] = 2520015,
        ["com.brenholtcraft.vantrel.progression.service.enteringPVETooQuickly"] = JOINED_QUEUE_TOO_QUICKLY,
    };

    /// <summary>What the player reads of a refusal that comes without words, as a text's key; null if they can only read its code.</summary>
    public static string? DescriptionOf(int code) => code switch
    {
        INVALID_DECK_FOR_QUEUE => "matchmaking.error.InvalidDeck",
        ALREADY_IN_QUEUE => "matchmaking.error.alreadyInQueue",
        GAME_DOES_NOT_EXIST => "matchmaking.error.GameDoesNotExist",
        _ => null,
    };

    /// <summary>Why another player can't be asked for a match, by the reason that the server gives.</summary>
    public static int OfRequestToPlayer(string? reason) => reason switch
    {
        "RequestMatchWithSpecificClientError.OpponentNotOnline" => SPECIFIC_CLIENT_NOT_ONLINE,
        "RequestMatchWithSpecificClientError.OpponentAlreadyInGame" => SPECIFIC_CLIENT_ALREADY_INGAME,
        "RequestMatchWithSpecificClientError.AlreadyInQueue" => SPECIFIC_CLIENT_IN_QUEUE,
        _ => COULD_NOT_JOIN_QUEUE_UNSPECIFIC,
    };

    public static int OfJoinFailure(string? reason)
    {
        reason ??= "";
        return codes.GetValueOrDefault(reason.StartsWith(prefix, StringComparison.Ordinal) ? reason[prefix.Length..] : reason, COULD_NOT_JOIN_QUEUE_UNSPECIFIC);
    }
}
