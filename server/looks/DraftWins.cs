using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.wire;

namespace vantrel.server.looks;

/// <summary>Counts the matches that players win with drafted decks: some looks change with them.</summary>
internal sealed class DraftWins : Aftermath
{
    private const int all = 0;

    public static int Of(Account account) => account.Read<Dictionary<int, int>>(AccountAttributes.DraftWins)?.GetValueOrDefault(all) ?? 0;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played is not { Game.For.Feature: "Draft", HasWon: true, Account: var account })
        {
            return;
        }

        played.Change(new GameAttribute(AccountAttributes.DraftWins, new Dictionary<int, int> { [all] = Of(account) + 1 }));
    }
}
