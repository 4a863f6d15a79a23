using vantrel.server.cards;

namespace vantrel.server.runs;

/// <summary>What the content says of runs.</summary>
/// <param name="People">Who stands in their lines, in this order.</param>
internal sealed record RunBook(IReadOnlyDictionary<string, RunRules> Runs, IReadOnlyList<Person> People);

/// <param name="Lives">How many losses end a run.</param>
/// <param name="Chests">What a run brings, by its wins: the metals of the chests.</param>
/// <param name="Packs">How many packs it brings besides.</param>
internal sealed record RunRules(int Lives, IReadOnlyList<IReadOnlyList<string>> Chests, IReadOnlyList<int> Packs)
{
    public int Opponents => Chests.Count - 1;

    /// <summary>A run may have begun when there were more opponents.</summary>
    public IReadOnlyList<string> ChestsFor(int wins) => Chests[Math.Min(wins, Chests.Count - 1)];

    /// <inheritdoc cref="ChestsFor"/>
    public int PacksFor(int wins) => Packs[Math.Min(wins, Packs.Count - 1)];
}

/// <summary>Somebody whom players meet in runs again and again.</summary>
/// <param name="Deck">Their own, for runs in which players bring theirs.</param>
internal sealed record Person(string Name, Belonging Portrait, ThemeDeck Deck)
{
    /// <summary>Of the name that players read.</summary>
    public string NameKey => $"runs.opponent.{Name.ToLowerInvariant().Replace(' ', '-')}";
}
