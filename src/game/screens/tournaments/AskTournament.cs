using vantrel.tournaments.messages;
using vrk.core.events;
using vrk.core.ids;
using vrk.core.zarnServer;

namespace vantrel.tournaments;

/// <summary>Asks the server something about one of the player's runs. It refuses by saying that the tournament has changed.</summary>
/// <param name="tournament">That of the run.</param>
/// <param name="request">The message.</param>
/// <param name="isAnswer">Tells the answer from others of its kind.</param>
public sealed class AskTournament<TAnswer>(TournamentID tournament, object request, Func<TAnswer, bool> isAnswer)
    : WriteToSessionAndAwaitResponse<TAnswer, InvalidateTournamentV2Status>(SessionProvider.Find(), request, isAnswer, refusal => refusal.Refuses(tournament))
    where TAnswer : VRKEvent;
