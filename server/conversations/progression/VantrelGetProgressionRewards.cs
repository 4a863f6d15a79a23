using System.Text.Json.Serialization;
using vantrel.server.conversations.cachedData;
using vantrel.server.wire;

namespace vantrel.server.conversations.progression;

/// <summary>Asks what players earn as they play a colour.</summary>
internal sealed class VantrelGetProgressionRewards : CachedDataRequest
{
    // A group for each colour: the client cannot put together the rewards of one colour from two groups.
    private static readonly DataSet rewards = new(
        "VantrelProgressionRewards", ladder("Fire"), ladder("Time"), ladder("Justice"), ladder("Primal"), ladder("Shadow"));

    protected override DataSet Data => rewards;

    private static (string, object) ladder(string colour) => (colour, new VantrelProgressionRewards(new()
    {
        [colour] = [.. Enumerable.Range(1, 10).Select(level => new ColorProgressionRow(level, "", "progression.level", level * 100, []))],
    }));
}

/// <param name="Rewards">By colour, from the first level up.</param>
internal sealed record VantrelProgressionRewards(Dictionary<string, ColorProgressionRow[]> Rewards);

/// <param name="ExperienceToLevel">What it takes to get here from the level below.</param>
internal sealed record ColorProgressionRow(
    int Level, string Image, LocalizableText Description, [property: JsonPropertyName("xpToLevel")] int ExperienceToLevel, object[] Rewards);
