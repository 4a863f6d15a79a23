/*
 * Maps each of twenty named groups to its colours: ten pairs and ten triples, which are all the
 * ways to take two or three out of five. The table is built once, when the class is initialised,
 * and neither it nor its arrays can change afterwards. A new name in the enum needs an entry here
 * as well, since looking up a missing key with the indexer throws.
 */
using System.Collections.Frozen;
using System.Collections.Immutable;

namespace vantrel.cards;

/// <summary>The groups of two and three colours that have names of their own. Players search for cards by them.</summary>
public static class MultiFactionPairs
{
    /// <summary>The colours of each group, in the order of their numbers.</summary>
    public static readonly FrozenDictionary<PairNames, ImmutableArray<Colors>> PairColorMappings =
        new Dictionary<PairNames, ImmutableArray<Colors>>
        {
            [PairNames.Cindral] = [Colors.Fire, Colors.Time],
            [PairNames.Hallemar] = [Colors.Fire, Colors.Justice],
            [PairNames.Dawnmere] = [Colors.Time, Colors.Justice],
            [PairNames.Sylmoor] = [Colors.Time, Colors.Primal],
            [PairNames.Aurenfel] = [Colors.Justice, Colors.Primal],
            [PairNames.Gravholt] = [Colors.Justice, Colors.Shadow],
            [PairNames.Ashpeak] = [Colors.Fire, Colors.Primal],
            [PairNames.Nocthaven] = [Colors.Primal, Colors.Shadow],
            [PairNames.Brandmoor] = [Colors.Fire, Colors.Shadow],
            [PairNames.Duskreach] = [Colors.Time, Colors.Shadow],
            [PairNames.Tarrowin] = [Colors.Fire, Colors.Time, Colors.Primal],
            [PairNames.Kestrane] = [Colors.Fire, Colors.Justice, Colors.Primal],
            [PairNames.Vellgard] = [Colors.Fire, Colors.Justice, Colors.Shadow],
            [PairNames.Morrowick] = [Colors.Time, Colors.Justice, Colors.Shadow],
            [PairNames.Lunathis] = [Colors.Time, Colors.Primal, Colors.Shadow],
            [PairNames.Making] = [Colors.Fire, Colors.Time, Colors.Justice],
            [PairNames.Breaking] = [Colors.Fire, Colors.Time, Colors.Shadow],
            [PairNames.Dread] = [Colors.Fire, Colors.Primal, Colors.Shadow],
            [PairNames.Custom] = [Colors.Time, Colors.Justice, Colors.Primal],
            [PairNames.Resolve] = [Colors.Justice, Colors.Primal, Colors.Shadow],
        }.ToFrozenDictionary();

    /// <summary>
    /// Numbers 0 to 9 are pairs and 10 to 19 are triples. They don't follow from the colours: Fire
    /// with Time is 0 and Fire with Justice is 1, but Fire with Primal is 6. So colours have to be
    /// looked up in the table, not worked out from the number.
    /// </summary>
    public enum PairNames
    {
        Cindral = 0,
        Hallemar = 1,
        Dawnmere = 2,
        Sylmoor = 3,
        Aurenfel = 4,
        Gravholt = 5,
        Ashpeak = 6,
        Nocthaven = 7,
        Brandmoor = 8,
        Duskreach = 9,
        /// <summary>
        /// The first group of three: Fire, Time and Primal.
        /// </summary>
        Tarrowin = 10,
        Kestrane = 11,
        Vellgard = 12,
        Morrowick = 13,
        Lunathis = 14,
        Making = 15,
        Breaking = 16,
        Dread = 17,
        Custom = 18,
        Resolve = 19,
    }
}
