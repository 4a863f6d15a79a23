using System.Globalization;

namespace vantrel.leagues.messages;

/// <summary>How long the season lasts, and what it brings.</summary>
public sealed class VantrelLeagueInfo : NetworkMessageEvent
{
    [JsonName("season")]
    public int Season { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    [JsonName("start")]
    public long Start { get; set; }

    [JsonName("end")]
    public long End { get; set; }

    /// <summary>By the names of the leagues.</summary>
    [JsonName("rewardConfiguration")]
    public Dictionary<string, RankRewardConfiguration> RewardConfiguration { get; set; } = [];
}

/// <summary>What a league brings at the end of the season.</summary>
public sealed class RankRewardConfiguration
{
    [JsonName("packs")]
    public int Packs { get; set; }

    /// <summary>Of the premium cards.</summary>
    [JsonName("rarities")]
    public string[] Rarities { get; set; } = [];

    /// <summary>A line for each kind of thing.</summary>
    public string DisplayText => string.Join('\n',
    [
        L.LT("league.packs", Packs.ToString(CultureInfo.CurrentCulture)),
        .. Rarities.GroupBy(static rarity => rarity)
            .Select(static rarity => L.LT($"league.premium.{rarity.Key}", rarity.Count().ToString(CultureInfo.CurrentCulture))),
    ]);
}
