using System.Globalization;
using vantrel.server.cards;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;

namespace vantrel.server.matches.records;

/// <summary>
/// What repeats a match: its seed, both sides, who begins if that is settled, and all answers. Written, it is a line such as
/// "7 4x1.43,30x1.4 4x1.7,30x1.1 1.keep:1 2.redraw:2 1.play:17 1.pass". Before the answers "1.begins" names who has the first turn, "hands"
/// deals first hands though something lies in play, "better" makes the second ones good, and "puzzle" ends the match with that turn.
/// </summary>
internal sealed record MatchRecord(MatchSetup Setup, IReadOnlyList<History> Answers)
{
    private const string begins = ".begins";
    private const string hands = "hands";
    private const string better = "better";
    private const string puzzle = "puzzle";

    /// <exception cref="FormatException">It is no record of a match with these cards.</exception>
    public static MatchRecord Parse(string text, CardSet cards)
    {
        try
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var seed = ulong.Parse(words[0], CultureInfo.InvariantCulture);
            var setup = new MatchSetup(seed, PlayerSetup.Parse(words[1], cards), PlayerSetup.Parse(words[2], cards));
            var at = 3;

            for (; words.ElementAtOrDefault(at) is { } word && (word is hands or better or puzzle || word.EndsWith(begins, StringComparison.Ordinal)); at++)
            {
                setup = word switch
                {
                    hands => setup with { HasFirstHands = true },
                    better => setup with { HasGoodSecondHands = true },
                    puzzle => setup with { IsOneTurn = true },
                    _ => setup with { First = seat(word) },
                };
            }

            return new MatchRecord(setup, [.. words.Skip(at).Select(answer)]);
        }
        catch (Exception wrong) when (wrong is ArgumentException or IndexOutOfRangeException or KeyNotFoundException or OverflowException)
        {
            throw new FormatException($"This is no record of a match with these cards: {wrong.Message}", wrong);
        }
    }

    /// <summary>Plays all of it again.</summary>
    /// <exception cref="FormatException">An answer isn't allowed: the rules or the cards were others then.</exception>
    public Match Repeat(IWitness? witness = null)
    {
        var match = Match.Begin(Setup, witness);

        foreach (var one in Answers)
        {
            if (one.Imagined is { } seed)
            {
                match = match.Imagine(one.Seat, seed, witness);
            }
            else if (one.Answer is null)
            {
                match.Resign(one.Seat);
            }
            else if (!match.Answer(one.Seat, one.Answer))
            {
                throw new FormatException($"{one} isn't allowed here. The rules or the cards were others when this match was played.");
            }
        }

        return match;
    }

    public override string ToString() => string.Join(' ',
    [
        Setup.Seed.ToString(CultureInfo.InvariantCulture), $"{Setup.One}", $"{Setup.Other}",
        .. Setup.First is { } first ? [$"{first + 1}{begins}"] : Array.Empty<string>(),
        .. Setup.HasFirstHands ? [hands] : Array.Empty<string>(),
        .. Setup.HasGoodSecondHands ? [better] : Array.Empty<string>(),
        .. Setup.IsOneTurn ? [puzzle] : Array.Empty<string>(),
        .. Answers.Select(one => $"{one}"),
    ]);

    private static History answer(string word) => word[2..] switch
    {
        History.Resigns => new History(seat(word), null, null),
        var other when other.StartsWith(History.Imagines, StringComparison.Ordinal) =>
            new History(seat(word), null, null) { Imagined = ulong.Parse(other.AsSpan(History.Imagines.Length), CultureInfo.InvariantCulture) },
        var other => new History(seat(word), Answer.Parse(other), null),
    };

    private static int seat(string word) => word[0] is '1' or '2' && word[1] == '.'
        ? word[0] - '1'
        : throw new ArgumentException($"\"{word}\" doesn't begin with \"1.\" or \"2.\".");
}
