using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using vantrel.server.cards;

namespace vantrel.server.matches.state;

/// <summary>The cards of one edition as matches read them. A match keeps those with which it began.</summary>
internal sealed class Printings
{
    private static readonly ConditionalWeakTable<CardSet, Printings> known = [];
    private readonly ConcurrentDictionary<CardNumber, Printed> read = [];
    private readonly CardSet set;

    private Printings(CardSet set) => this.set = set;

    public Printed this[CardNumber number] => read.GetOrAdd(number, static (number, all) => new Printed(all.set[number], all), this);

    public static Printings Of(CardSet set) => known.GetValue(set, static set => new Printings(set));
}
