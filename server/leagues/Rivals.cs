using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.matches;

namespace vantrel.server.leagues;

/// <summary>Computer players on the boards. What they have follows from the season and the clock, so nothing of them is kept.</summary>
internal sealed record Rivals(IReadOnlyList<string> Names)
{
    /// <summary>What the best one has when a season ends.</summary>
    private const double most = 1900;

    /// <summary>Scores are made of wins and losses, which leave nothing smaller.</summary>
    private const int grain = 5;

    /// <param name="ladder">As clients call it.</param>
    /// <param name="season">Which one it is.</param>
    /// <param name="moment">Within it.</param>
    public IEnumerable<Contender> On(string ladder, Season season, DateTimeOffset moment)
    {
        var passed = Math.Clamp((moment - season.Start) / (season.End - season.Start), 0, 1);
        var dice = new Dice((ulong)((season.Number * 31) + ladder.Length));

        foreach (var (rank, name) in dice.Shuffled(Names).Index())
        {
            // Most are in the lower half, and all begin behind what they had.
            var final = most * Math.Pow(1 - ((double)rank / Names.Count), 1.8);
            yield return new Contender(StableID.Of($"rival {name}"), name, (int)(final * (0.6 + (0.4 * passed)) / grain) * grain);
        }
    }
}

/// <summary>Somebody on a board.</summary>
internal sealed record Contender(Guid ID, string Name, int Score)
{
    public bool HasBounty { get; init; }
}

/// <summary>Reads their names.</summary>
internal sealed class RivalsReader() : ContentReader<Rivals>("rivals.txt")
{
    protected override Rivals Read(ContentSource source)
    {
        string[] first = [], last = [];

        foreach (var block in source.Blocks)
        {
            source.Read(
                block,
                new Dictionary<string, Action<Phrase>>
                {
                    ["first"] = words => first = words.ExpectRest("names").Split(", "),
                    ["last"] = words => last = words.ExpectRest("names").Split(", "),
                },
                "first",
                "last");
        }

        return new Rivals([.. first.SelectMany(name => last.Select(other => $"{name} {other}"))]);
    }
}
