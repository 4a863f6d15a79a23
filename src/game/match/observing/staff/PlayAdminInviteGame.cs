/*
 * Sends a request that names both players, and decides what staff read when it fails. A rejected
 * request gets its own text, one that was canceled without rejection gets null and so no prompt,
 * and the rest falls to the base class.
 */
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.matchmaking;

namespace vantrel.match.observing.staff;

/// <summary>Has two players play, and leads staff to their match once both have agreed.</summary>
public sealed class PlayAdminInviteGame(string player1Name, string player2Name) : SpectatedGame
{
    protected override int reasoned => MatchmakingErrorCodes.MATCH_REQUEST_ERROR;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestAdminInviteGame(player1Name, player2Name);

    protected override LocalizedString? describe(IFailable request) =>
        request is MatchRequest { RequestState: { } state } && (state.Rejected || state.Status == Statuses.Canceled)
            ? state.Rejected ? "dialog.challengerejected.body" : null
            : base.describe(request);
}
