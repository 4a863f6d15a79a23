using System.Globalization;

namespace vantrel.rewards.nodes;

/// <summary>One thing on the screen of rewards.</summary>
/// <param name="count">How many it stands for.</param>
/// <param name="flavorTag">The server's words for its presentation, with commas between them.</param>
public abstract class RewardNode(int count, string? flavorTag) : DataComponent
{
    private readonly string[] lookupTags = string.IsNullOrEmpty(flavorTag) ? [] : flavorTag.Split(',');

    public int Count { get; set; } = count;

    public string? FlavorTag => flavorTag;

    /// <summary>By which its template is chosen.</summary>
    public IEnumerable<string> PrefabLookupTags => lookupTags.Concat(innerPrefabLookupTags());

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Count: {Count}, FlavorTag: {flavorTag}");

    /// <summary>What its kind adds.</summary>
    protected abstract IEnumerable<string> innerPrefabLookupTags();
}
