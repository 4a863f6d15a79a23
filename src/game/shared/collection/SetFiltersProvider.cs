/*
 * Asks the server for the card sets, keeps its answer by ID until the next answer or forget, and
 * lets readers in only once Initialized is true.
 */
using System.Diagnostics.CodeAnalysis;
using vantrel.collection.messages;
using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.collection;

/// <summary>Knows the sets of cards.</summary>
[LoadedAtSignIn]
public sealed class SetFiltersProvider : ServerData<AllSetFiltersList>
{
    /// <summary>The message that asks for them.</summary>
    public const string Question = "GetSetFilters";

    /// <summary>
    /// Ordered, since the server's order decides between sets of equal SortOrder.
    /// </summary>
    private readonly OrderedDictionary<WrappedID, Set> all = [];

    /// <summary>Fails until they are loaded.</summary>
    public IReadOnlyDictionary<WrappedID, Set> All =>
        Initialized ? all : throw new InvalidOperationException($"{GetType().FullName}:{Name} not initialized.");

    /// <summary>
    /// Throws before loading, as All does; if two sets list number 7, the first in the server's
    /// order is found.
    /// </summary>
    public bool GetSetFromSetNumber(int number, [NotNullWhen(true)] out Set? found)
    {
        found = All.Values.FirstOrDefault(set => set.SetNumbers.Contains(number));
        return found is not null;
    }

    protected override void ask() => session.WriteSimpleMessage(Question);

    protected override void take(AllSetFiltersList answer)
    {
        all.Clear();

        foreach (var set in answer.Sets)
        {
            // A repeated ID replaces the earlier set but keeps its position.
            all[set.ID] = set;
        }
    }

    protected override void forget() => all.Clear();
}
