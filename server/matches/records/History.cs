using vantrel.server.matches.decisions;

namespace vantrel.server.matches.records;

/// <summary>What a player did after all that came before it, which copies share.</summary>
/// <param name="Answer">None if they resigned, or only imagined how things may be.</param>
internal sealed record History(int Seat, Answer? Answer, History? Before)
{
    public const string Resigns = "resign";
    public const string Imagines = "imagine:";

    /// <summary>The seed of what they imagined.</summary>
    public ulong? Imagined { get; init; }

    /// <param name="last">The last of them.</param>
    /// <param name="after">Only what came after it, if there is one.</param>
    public static IReadOnlyList<History> InOrder(History? last, History? after = null)
    {
        var answers = new List<History>();

        for (var one = last; one is not null && !ReferenceEquals(one, after); one = one.Before)
        {
            answers.Add(one);
        }

        answers.Reverse();
        return answers;
    }

    public override string ToString() =>
        FormattableString.Invariant($"{Seat + 1}.{(Imagined is { } seed ? $"{Imagines}{seed}" : Answer?.ToString() ?? Resigns)}");
}
