using vantrel.server.cards;

namespace vantrel.server.runs;

/// <summary>What the content says of runs.</summary>
/// <param name="People">Who stands in their lines, in this order.</param>
internal sealed record RunBook(IReadOnlyDictionary<string, RunRules> Runs, IReadOnlyList<Person> People);

/// <param name="Lives">How many losses end a run.</param>
/// <param name="Chests">
/// What runs bring, the least first: the metals of the chests for each number of wins, then for each star of whoever beats everybody.
/// </param>
/// <param name="Packs">How many packs a run brings besides, by its wins.</param>
internal sealed record RunRules(int Lives, IReadOnlyList<IReadOnlyList<string>> Chests, IReadOnlyList<int> Packs)
{
    public int Opponents => Packs.Count - 1;

    public int MostStars => Chests.Count - 1 - Opponents;

    /// <summary>
    /// Stars make opponents better, and pay for that. The last wins bring most of it: otherwise whoever stops halfway would earn more in the same time.
    /// </summary>
    /// <param name="wins">A run may have begun when there were more opponents.</param>
    public IReadOnlyList<string> ChestsFor(int wins, int stars)
    {
        wins = Math.Min(wins, Opponents);
        return Chests[wins + (Math.Min(stars, MostStars) * wins * wins / (Opponents * Opponents))];
    }

    /// <inheritdoc cref="ChestsFor"/>
    public int PacksFor(int wins) => Packs[Math.Min(wins, Opponents)];
}

/// <summary>Somebody whom players meet in runs again and again.</summary>
/// <param name="Deck">Their own, for runs in which players bring theirs.</param>
internal sealed record Person(string Name, Belonging Portrait, ThemeDeck Deck)
{
    /// <summary>Of the name that players read.</summary>
    public string NameKey => $"runs.opponent.{Name.ToLowerInvariant().Replace(' ', '-')}";
}
