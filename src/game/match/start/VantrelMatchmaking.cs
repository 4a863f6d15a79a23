/*
 * Adds four session listeners to those of the base class, for errors of runs and tournaments and
 * for matches that start unasked. Errors become refusals with a numeric code from one table. A
 * forced start makes the new match ready and remembers the one it replaced, so that the later end
 * of that one is dropped before the base class sees it.
 */
using vantrel.runs.gauntlet;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Also hears what the server says of matches in runs and tournaments, which can begin without being asked for.</summary>
public sealed class VantrelMatchmaking : ZarnMatchmakingSource
{
    /// <summary>What a tournament's refusals mean.</summary>
    private static readonly Dictionary<string, int> codes = new()
    {
        ["tournament.error.max_games"] = MatchmakingErrorCodes.TOURNAMENT_MAX_GAMES,
        ["tournament.error.max_losses"] = MatchmakingErrorCodes.TOURNAMENT_MAX_LOSSES,
        ["tournament.error.max_wins"] = MatchmakingErrorCodes.TOURNAMENT_MAX_WINS,
        ["tournament.error.invalid_deck"] = MatchmakingErrorCodes.INVALID_DECK_FOR_QUEUE,
        ["tournament.error.internal_server_error"] = MatchmakingErrorCodes.TOURNAMENT_SERVER_ERROR,
        ["tournament.error.tournament_over"] = MatchmakingErrorCodes.TOURNAMENT_OVER,
    };

    /// <summary>Their ends no longer concern the player, who is in another one by then.</summary>
    private readonly HashSet<GameID> forceEndedGames = [];

    public VantrelMatchmaking(SessionProvider session)
        : base(session)
    {
        session.AddListener<SurvivalModeError>(handleSurvivalError);
        session.AddListener<StartTournamentV2GameError>(handleTournamentError);
        session.AddListener<StartAsyncTournamentGameError>(handleAsyncTournamentError);
        session.AddListener<VantrelForcedStartGameReadyConfirmation>(handleForcedStart);
    }

    protected override void end(GameMessage message)
    {
        // Without this the late end of a match that was left would be handled by the base class as
        // any other end.
        if (!forceEndedGames.Contains(message.GameID!))
        {
            base.end(message);
        }
    }

    private void handleForcedStart(VantrelForcedStartGameReadyConfirmation message)
    {
        if (message.ForceEndedGameID is { } ended)
        {
            // Noted before the new match is made ready, so that the old one is already ignored
            // whatever that step sets off.
            forceEndedGames.Add(ended);
        }

        beReadyFor(message.GameID!);
    }

    /// <summary>It may also be about something else than a match.</summary>
    private void handleSurvivalError(SurvivalModeError message)
    {
        // With no request under way there is nothing to refuse, and the message is passed over.
        if (Current is { IsRequesting: true })
        {
            refuse(message.Msg);
        }
    }

    private void handleTournamentError(StartTournamentV2GameError message) => refuse(message.Reason);

    private void handleAsyncTournamentError(StartAsyncTournamentGameError message) => refuse(message.Error);

    /// <summary>
    /// An ID that the table lacks, or no reason at all, gives the unspecific code;
    /// "tournament.error.max_wins" gives TOURNAMENT_MAX_WINS. The reason itself goes along in both
    /// cases.
    /// </summary>
    private void refuse(LocalizableText? reason) =>
        refuse(codes.GetValueOrDefault(reason?.ID ?? "", MatchmakingErrorCodes.COULD_NOT_JOIN_QUEUE_UNSPECIFIC), reason);
}
