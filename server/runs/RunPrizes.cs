namespace vantrel.server.runs;

/// <summary>Names chests as the clients' lines of opponents do.</summary>
internal static class RunPrizes
{
    private static readonly Dictionary<string, string> names = new()
    {
        ["bronze"] = "Bronze",
        ["silver"] = "Silver",
        ["golden"] = "Gold",
        ["diamond"] = "Diamond",
    };

    /// <summary>By the number of wins, from none on.</summary>
    public static Dictionary<int, string[]> Of(RunRules rules) =>
        rules.Chests.Index().ToDictionary(one => one.Index, one => one.Item.Select(metal => names[metal]).ToArray());
}
