/*
 * Keeps the terms of one context twice: in a versioned list for their order, and in a map from
 * term to place for lookup. Set fills the list and, if its version moved, rebuilds the map and
 * marks the model dirty. Contains and Compare read the map, the enumerator reads the list, and
 * AsReadOnly offers a view without Set.
 */
using System.Globalization;

namespace vrk.core.gameTerms;

/// <inheritdoc cref="GameTermsForContext"/>
public sealed class MutableGameTermsForContext : VersionedModel
{
    private readonly string context;
    private readonly VersionedList<string> orderedList = new();

    /// <summary>The first place of each term.</summary>
    private readonly Dictionary<string, int> map = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// The list version from which the map was last built; an equal version lets Set skip the
    /// rebuild.
    /// </summary>
    private ulong mapVersion;

    public MutableGameTermsForContext(string context)
    {
        this.context = context;
        mapVersion = orderedList.Version;
        AsReadOnly = new GameTermsForContext(this);
    }

    public GameTermsForContext AsReadOnly { get; }

    /// <summary>Replaces all terms. Null removes them.</summary>
    public void Set(IList<string>? terms)
    {
        orderedList.Set(terms);

        if (mapVersion == orderedList.Version)
        {
            return;
        }

        mapVersion = orderedList.Version;
        map.Clear();

        for (var i = 0; i < orderedList.Count; i++)
        {
            // For "Fly", "Haste", "fly" the map keeps place 0 for the first; the third is logged
            // but stays in the list.
            if (!map.TryAdd(orderedList[i], i))
            {
                Log.Warning(string.Create(
                    CultureInfo.InvariantCulture,
                    $"Duplicate GameTerm found! {orderedList[i]} exists in {context} at index {map[orderedList[i]]} and {i}"));
            }
        }

        markDirty();
    }

    public bool Contains(string? term) => term is not null && map.ContainsKey(term);

    /// <summary>Orders terms as the server does. Others come last, in the order of their letters.</summary>
    public int Compare(string? x, string? y)
    {
        var (first, second) = (placeOf(x), placeOf(y));
        return first == int.MaxValue && second == int.MaxValue
            ? string.Compare(x, y, StringComparison.OrdinalIgnoreCase)
            : first.CompareTo(second);
    }

    public VersionedList<string>.Enumerator GetEnumerator() => orderedList.GetEnumerator();

    private int placeOf(string? term) => term is not null && map.TryGetValue(term, out var place) ? place : int.MaxValue;
}
