using vantrel.server.matches.decisions;

namespace vantrel.server.matches.records;

/// <summary>What a player did after all that came before it, which copies share.</summary>
/// <param name="Answer">None if he resigned, or only imagined how things may be.</param>
internal sealed record History(int Seat, Answer? Answer, History? Before)
{
    /// <summary>The seed of what he imagined.</summary>
    public ulong? Imagined { get; init; }

    public static IReadOnlyList<History> InOrder(History? last)
    {
        var answers = new List<History>();

        for (var one = last; one is not null; one = one.Before)
        {
            answers.Add(one);
        }

        answers.Reverse();
        return answers;
    }
}
