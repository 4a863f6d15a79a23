using vrk.core.events;
using vrk.core.zarnServer;

namespace vantrel.tournaments.older;

/// <summary>Asks the server something about one of the player's runs of the older kind. It refuses where that is over for good.</summary>
/// <param name="request">The message.</param>
/// <param name="isAnswer">Tells the answer from others of its kind.</param>
public sealed class AskOlderTournament<TAnswer>(object request, Func<TAnswer, bool> isAnswer)
    : WriteToSessionAndAwaitResponse<TAnswer, ClaimAsyncTournamentRewardError>(SessionProvider.Find(), request, isAnswer)
    where TAnswer : VRKEvent;
