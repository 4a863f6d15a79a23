namespace vantrel.server.matches.telling;

/// <summary>A match as its players were told of it.</summary>
/// <param name="Players">By their seats.</param>
/// <param name="IsPractice">Whether nothing depends on it.</param>
internal sealed record Game(Guid ID, IReadOnlyList<Participant> Players, bool IsPractice = false)
{
    public const string Number = "GameNumber";

    /// <summary>What clients want to know of it before it begins. All values are texts.</summary>
    public Dictionary<string, string> Options
    {
        get
        {
            var options = new Dictionary<string, string>
            {
                [Number] = "1",
                ["practice"] = IsPractice ? "true" : "false",
                ["queueMode"] = IsPractice ? "Casual" : "Ranked",
            };

            // Music of its own for matches in which the players have something to lose.
            if (!IsPractice)
            {
                options["MusicTrack"] = "Tense";
            }

            return options;
        }
    }
}
