using System.Text.Json.Serialization;

namespace vantrel.server.matches.telling;

/// <summary>A match as its players were told of it.</summary>
/// <param name="Players">By their seats.</param>
/// <param name="Mode">How much depends on it: "Ranked", "Expedition", or "Casual" for nothing at all.</param>
internal sealed record Game(Guid ID, IReadOnlyList<Participant> Players, string Mode = Game.Ranked)
{
    public const string Number = "GameNumber";
    public const string Ranked = "Ranked";
    public const string Expedition = "Expedition";
    public const string Casual = "Casual";

    /// <summary>What it is played for.</summary>
    public Purpose For { get; init; } = new();

    public Series Series { get; set; } = new();

    /// <summary>In milliseconds since 1970; 0 until it has.</summary>
    public long Began { get; set; }

    private bool isPractice => Mode == Casual;

    /// <summary>What clients want to know of it before it begins. All values are texts.</summary>
    [JsonIgnore]
    public Dictionary<string, string> Options
    {
        get
        {
            var options = new Dictionary<string, string>
            {
                [Number] = $"{Series.Played + 1}",
                ["practice"] = isPractice ? "true" : "false",
                ["queueMode"] = Mode,
            };

            // Music of its own for matches in which the players have something to lose.
            if (!isPractice)
            {
                options["MusicTrack"] = "Tense";
            }

            return options;
        }
    }
}
