using vantrel.server.accounts;
using vantrel.server.rewards.chests;

namespace vantrel.server.runs;

/// <summary>Names the chests of runs as clients do.</summary>
internal static class RunPrizes
{
    /// <summary>What a run of the player brings, by the number of wins from none on.</summary>
    public static Dictionary<int, string[]> Of(Account account, RunMode mode, RunRules rules) => Enumerable.Range(0, rules.Opponents + 1)
        .ToDictionary(static wins => wins, wins => rules.ChestsFor(wins, mode.StarsOf(account)).Select(Chest.NameOf).ToArray());
}
