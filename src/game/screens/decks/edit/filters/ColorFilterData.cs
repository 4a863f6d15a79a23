using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>
/// Shows cards that a deck of the chosen colours can have: those of one or more of them, and those without colours. "MultiRune" keeps only
/// cards with several colours.
/// </summary>
public sealed class ColorFilterData : EnumFilterData<Colors>
{
    private ulong cachedVersion;
    private bool cachedMultiRune;

    /// <summary>The one to which a list goes: chosen last, or the first of those that are left. As of the last match.</summary>
    public Colors? LastAddedColor { get; private set; }

    /// <summary>The chosen ones in their order, without "MultiRune". As of the last match.</summary>
    public List<Colors> CurrentColors { get; private set; } = [];

    public override bool Matches(ArchetypeComponent card)
    {
        update();

        if (SelectedValues.Count == 0)
        {
            return true;
        }

        if (!card.HasAttribute(VantrelAttributes.CardType.Key))
        {
            return false;
        }

        var colors = card.GetAttribute(VantrelAttributes.ColorList).Value ?? [];
        var isMultiColor = colors.Length > 1;

        // With one colour, cards that have others beside it are among those that the player looks for.
        return isMultiColor && CurrentColors.Count < 2
            ? CurrentColors.Count == 0 || colors.Contains(CurrentColors[0])
            : (isMultiColor || !cachedMultiRune) && Array.TrueForAll(colors, CurrentColors.Contains);
    }

    private void update()
    {
        if (cachedVersion == Version)
        {
            return;
        }

        cachedVersion = Version;
        var current = SelectedValues.Where(static color => color != Colors.MultiRune).Order().ToList();
        var hasMultiRune = SelectedValues.Contains(Colors.MultiRune);
        var added = current.Except(CurrentColors).ToList();

        if (hasMultiRune && !cachedMultiRune)
        {
            added.Add(Colors.MultiRune);
        }

        (CurrentColors, cachedMultiRune) = (current, hasMultiRune);

        if (current.Count == 0)
        {
            LastAddedColor = null;
        }
        else if (added.Count > 0 || (LastAddedColor is { } last && !current.Contains(last)))
        {
            LastAddedColor = added.Count > 0 ? added.Min() : current[0];
        }
    }
}
