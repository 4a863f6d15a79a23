/*
 * Sends one request to enter a tournament and waits until the server accepts or refuses it. The
 * status tells the outcome once the command has finished.
 */
using System.Collections;
using vantrel.decks.select;
using vantrel.store.wallet;
using vantrel.tournaments.limited;
using vrk.core.errors;
using vrk.core.ids;
using vrk.core.zarnServer;

namespace vantrel.tournaments.older;

/// <summary>Has the server enter the player into a tournament of the older kind.</summary>
/// <param name="selectDeckCmd">What they have chosen before; null for nothing.</param>
public sealed class JoinTournament(TournamentID tournamentID, CurrencyTypes? currencyType, BaseSelectDeck? selectDeckCmd) : Command, IFailable
{
    private const int JoinFailedErrorCode = 1;

    public ErrorInfo Status { get; private set; } = ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        // Each cast gives null if the selection is absent or of another kind, so the message then
        // has no deck or no product.
        var join = new VantrelJoinAsyncTournament(
            tournamentID, currencyType?.ToString() ?? "", (selectDeckCmd as SelectDeck)?.SelectedID, selectedTotem: null,
            (selectDeckCmd as SelectSealedProducts)?.SelectedProductID);
        var request = new WriteToSessionAndAwaitResponse<AsyncTournamentJoined, JoinAsyncTournamentError>(
            SessionProvider.Find(), join, answer => tournamentID.Equals(answer.TournamentID));
        yield return request;
        // Passes on the ID of the server's error, not its display text.
        Status = request.GetStatus(JoinFailedErrorCode, static refusal => refusal.Error?.ID);
    }
}
