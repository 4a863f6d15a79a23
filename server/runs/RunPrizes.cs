using vantrel.server.rewards.chests;

namespace vantrel.server.runs;

/// <summary>Names the chests of runs as clients do.</summary>
internal static class RunPrizes
{
    /// <summary>By the number of wins, from none on.</summary>
    public static Dictionary<int, string[]> Of(RunRules rules) =>
        rules.Chests.Index().ToDictionary(static one => one.Index, static one => one.Item.Select(Chest.NameOf).ToArray());
}
