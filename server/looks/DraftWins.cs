/*
 * Keeps one running total per account in a stored dictionary: Follow raises it after a won match
 * that counts, and Of reads it back, also for the wardrobe's tier checks.
 */
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.looks;

/// <summary>Counts the matches that players win with drafted decks, also in tournaments: some looks change with them.</summary>
internal sealed class DraftWins : Aftermath
{
    private const int all = 0;

    public static int Of(Account account) => account.Read<Dictionary<int, int>>(AccountAttributes.DraftWins)?.GetValueOrDefault(all) ?? 0;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.HasWon && (played.Game.For.Feature == "Draft" || played.Server.Tournaments.Of(played.Game)?.Of.Decks == DeckSource.Drafted))
        {
            // Replaces the whole dictionary with its single entry. A missing attribute reads as 0,
            // so the first win stores 1.
            played.Change(new GameAttribute(AccountAttributes.DraftWins, new Dictionary<int, int> { [all] = Of(played.Account) + 1 }));
        }
    }
}
