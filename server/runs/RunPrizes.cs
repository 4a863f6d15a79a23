namespace vantrel.server.runs;

/// <summary>Names chests as the clients do.</summary>
internal static class RunPrizes
{
    private static readonly Dictionary<string, string> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["bronze"] = "Bronze",
        ["silver"] = "Silver",
        ["golden"] = "Gold",
        ["diamond"] = "Diamond",
    };

    /// <summary>Of a chest of this metal. Any other has its own.</summary>
    public static string NameOf(string metal) => names.GetValueOrDefault(metal, metal);

    /// <summary>By the number of wins, from none on.</summary>
    public static Dictionary<int, string[]> Of(RunRules rules) =>
        rules.Chests.Index().ToDictionary(one => one.Index, one => one.Item.Select(NameOf).ToArray());
}
