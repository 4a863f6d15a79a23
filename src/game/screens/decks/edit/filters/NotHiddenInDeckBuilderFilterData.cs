using vantrel.cards.archetypes;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Keeps away cards that aren't meant to be seen among the others yet.</summary>
public sealed class NotHiddenInDeckBuilderFilterData : DeckEditFilterData
{
    private bool enabled = true;

    public bool Enabled
    {
        get => enabled;
        set => change(ref enabled, value);
    }

    public override bool FilteringActive => enabled;

    public override bool Matches(ArchetypeComponent card) => !enabled || card.GetAttribute(VantrelAttributes.HiddenFromDeckBuilder).Value != true;

    /// <summary>Players can't lift it.</summary>
    public override void Reset()
    {
    }
}
