using System.Collections;
using vantrel.tournaments.entry;
using vantrel.ui.values;

namespace vantrel.tournaments.live;

/// <summary>Tells the player who waits for them, and until when.</summary>
public sealed class SynchronousMatchPrompt(SynchronousMatchReadyNotification notification) : CallPrompt(
    new DataComposition(
        new SynchronousMatchReadyNotificationLookup(notification.GameID),
        new SynchronousMatchData(notification),
        new CountdownTimerData(notification.ForceStartAt, useLocalTime: false)),
    MakeReadyCommand(notification))
{
    /// <summary>Of the round's options: whether a deck can be chosen.</summary>
    private const string choosesDeck = "AllowDeckSelect";

    /// <summary>The player says that they are ready, chooses a deck if there is a choice, and waits for the other one.</summary>
    public static Command MakeReadyCommand(SynchronousMatchReadyNotification notification) => notification switch
    {
        TournamentV2MatchReady call => play(call).AsCommand(),
        MatchGameReadyToStart call => play(call).AsCommand(),
        _ => throw new NotSupportedException("Unknown notification type"),
    };

    private static IEnumerator play(MatchGameReadyToStart call)
    {
        if (!CommandRegistry.IsRunning<EnterForcedStartGame>())
        {
            yield return new PlayMatchGameCommand(call.GameID!, forcedStart: false);
        }
    }

    private static IEnumerator play(TournamentV2MatchReady call)
    {
        if (CommandRegistry.IsRunning<EnterForcedStartGame>())
        {
            yield break;
        }

        var round = TournamentsV2Provider.Find().GetActiveTournamentRound(call.TournamentID!);
        var canChoose = round?.Rules.GameOptions.GetValueOrDefault(choosesDeck) is not { } said || (bool.TryParse(said, out var isAllowed) && isAllowed);

        CreateTournamentContext.Begin(call.TournamentID!, call.PlayerID, round?.RoundID);
        yield return new PlaySynchronousTournamentGame(call.TournamentID!, call.PlayerID!, call.GameID!, forcedStart: false, call.DeckFormatID, canChoose);
    }
}
