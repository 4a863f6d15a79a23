using System.Text.Json.Serialization;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.profiles;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.conversations.progression;

/// <summary>Asks what players earn as they play a colour.</summary>
internal sealed class VantrelGetProgressionRewards() : CachedDataRequest("VantrelProgressionRewards")
{
    /// <summary>All colours are one group: clients ask for them together and count with all of them.</summary>
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content)
    {
        var cards = content.Get<CardSet>();
        yield return ("Colors", new VantrelProgressionRewards(
            Enum.GetValues<Color>().ToDictionary(
                static color => $"{color}", color => Enumerable.Range(1, ColorLadder.Highest).Select(level => rowOf(color, level, cards)).ToArray())));
    }

    private static ColorProgressionRow rowOf(Color color, int level, CardSet cards)
    {
        var (image, words) = ColorLadder.NewsOf(color, level, cards);
        return new ColorProgressionRow(level, image, words, ColorLadder.PointsTo(level), level == 1 ? [] : ColorLadder.RewardsOf(color, level, cards));
    }
}

/// <param name="Rewards">By colour, from the first level up.</param>
internal sealed record VantrelProgressionRewards(Dictionary<string, ColorProgressionRow[]> Rewards);

/// <param name="ExperienceToLevel">What it takes to get here from the level below.</param>
internal sealed record ColorProgressionRow(
    int Level, string Image, LocalizableText Description, [property: JsonPropertyName("xpToLevel")] int ExperienceToLevel, Reward[] Rewards);
