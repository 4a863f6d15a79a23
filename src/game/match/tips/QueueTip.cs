using System.Globalization;
using vantrel.cards;
using vrk.core.ids;

namespace vantrel.match.tips;

/// <summary>Something good to know, for players who wait.</summary>
public sealed class QueueTip
{
    private readonly HashSet<string> tags = [];
    private GameModes[] modeWhitelist = [];
    private GameModes[] modeBlacklist = [];

    [JsonName("tipID")]
    public WrappedID? Id { get; set; }

    /// <summary>All the rest, as text.</summary>
    [JsonName("properties")]
    public Dictionary<string, string> properties { get; set; } = [];

    /// <summary>The picture beside it.</summary>
    public string Image { get; private set; } = "";

    /// <summary>The greater, the more often it is shown.</summary>
    public int Weight { get; private set; }

    /// <summary>Says it.</summary>
    public LocalizableText Name { get; private set; } = new("");

    /// <summary>Reads the rest.</summary>
    /// <exception cref="Exception">Something is missing or wrong.</exception>
    public void Initialize()
    {
        Image = properties["CardImage"].Replace("\"", "", StringComparison.Ordinal).ToLowerInvariant();
        Weight = int.Parse(properties["weight"], CultureInfo.InvariantCulture);
        Name = new LocalizableText(properties["Name"].Replace("\"", "", StringComparison.Ordinal));
        modeWhitelist = Array.ConvertAll(split("modewhitelist"), Enum.Parse<GameModes>);
        modeBlacklist = Array.ConvertAll(split("modeblacklist"), Enum.Parse<GameModes>);
        tags.UnionWith(split("tags"));
    }

    public bool ValidForMode(GameModes mode) => !modeBlacklist.Contains(mode) && (modeWhitelist.Length == 0 || modeWhitelist.Contains(mode));

    public bool ValidForRegistrationState(bool registered) => !tags.Contains(registered ? "hide_when_registered" : "hide_when_not_registered");

    private string[] split(string key) =>
        properties.GetValueOrDefault(key, "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
