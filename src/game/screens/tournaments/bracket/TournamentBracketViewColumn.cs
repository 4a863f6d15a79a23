using vantrel.tournaments.data;
using vrk.core.account;

namespace vantrel.tournaments.bracket;

/// <summary>A part of a bracket: its players from top to bottom, and the lines to the next part.</summary>
public sealed class TournamentBracketViewColumn : TournamentRoundColumn
{
    private readonly List<BracketLink> lineItems = [];

    /// <summary>Null if there are no lines.</summary>
    [Authored]
    private BracketLink? linesPrefab;

    [Authored]
    private Transform? lines;

    /// <param name="matches">Null if nothing is known of them. Places without a match are empty.</param>
    /// <param name="playerSlots">How many places there are.</param>
    /// <param name="showBracketLines">Whether another part follows.</param>
    public void SetMatchDataAndSlots(List<TournamentMatchData>? matches, int playerSlots, bool showBracketLines)
    {
        showPlayers(matches, playerSlots);

        if (!linesPrefab.Exists() || !lines.Exists())
        {
            return;
        }

        lines.SetActive(showBracketLines);
        make(lineItems, linesPrefab, lines, playerSlots / 2);
        var own = AccountProvider.Find().Account.AccountID;

        for (var i = 0; i < lineItems.Count; i++)
        {
            lineItems[i].Show(i, lineItems.Count, own.Equals(matches?.ElementAtOrDefault(i)?.Winner?.GetOne<TournamentMatchPlayerData>().AccountID));
        }
    }
}
