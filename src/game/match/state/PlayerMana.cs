/*
 * Gives typed access to a player's mana, its maximum and the unlocked runes, all read from the
 * attributes at each call. Only the count per colour is cached: ColorCounts and
 * GetMissingInfluence both get it through updatedCounts, which counts anew once the version of the
 * runes has changed.
 */
using System.Globalization;
using System.Text;
using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.match.state;

/// <summary>A player's power and influence.</summary>
public sealed class PlayerMana(ReadOnlyAttributes attributes) : DataComponent, IVersionedModel
{
    private readonly Dictionary<Colors, int> colorCounts = [];
    private ulong cachedColorVersion;

    public int? Current => current.Value;

    public int? Max => max.Value;

    /// <summary>The player's influence, each colour as often as the player has it.</summary>
    public Colors[] UnlockedRunes => runes.Value ?? [];

    /// <summary>
    /// This is the cached dictionary itself, refilled in place later; copy it to keep a snapshot.
    /// </summary>
    public IReadOnlyDictionary<Colors, int> ColorCounts => updatedCounts();

    /// <summary>
    /// A sum, so a rise in any of the three versions shows.
    /// </summary>
    public ulong Version => current.Version + max.Version + runes.Version;

    private Attribute<int?> current => attributes.GetAttribute(VantrelAttributes.Mana);

    private Attribute<int?> max => attributes.GetAttribute(VantrelAttributes.MaxMana);

    private Attribute<Colors[]> runes => attributes.GetAttribute(VantrelAttributes.UnlockedRunesList);

    /// <summary>What the player lacks of the influence, each colour as often as it is missing.</summary>
    public List<Colors> GetMissingInfluence(IReadOnlyList<Colors> influence)
    {
        ArgumentNullException.ThrowIfNull(influence);
        var missing = new List<Colors>();

        foreach (var color in influence.Distinct())
        {
            // With two of one colour and one of another needed, and one of the first owned, one of
            // each is missing. A surplus gives a negative number, which Repeat would reject, hence
            // the Max.
            var lacking = influence.Count(needed => needed == color) - updatedCounts().GetValueOrDefault(color);
            missing.AddRange(Enumerable.Repeat(color, Math.Max(lacking, 0)));
        }

        return missing;
    }

    public override DataComponent Clone() => new PlayerMana(attributes);

    public override string ToString()
    {
        var total = runes.Value?.Length.ToString(CultureInfo.InvariantCulture) ?? "null";
        var line = new StringBuilder();
        line.Append(CultureInfo.InvariantCulture, $"{base.ToString()} current:{Current ?? -1} max:{Max ?? -1} total:{total}");
        Array.ForEach(UnlockedRunes, rune => line.Append("\n  -").Append(rune));
        return line.ToString();
    }

    private Dictionary<Colors, int> updatedCounts()
    {
        // Without this check each read would count all runes again.
        if (cachedColorVersion != runes.Version)
        {
            cachedColorVersion = runes.Version;
            colorCounts.Clear();

            foreach (var rune in UnlockedRunes)
            {
                colorCounts[rune] = colorCounts.GetValueOrDefault(rune) + 1;
            }
        }

        return colorCounts;
    }
}
