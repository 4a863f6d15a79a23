using vantrel.cards.archetypes;
using vantrel.preferences;
using vrk.core.archetypes;

namespace vantrel.decks.edit.filters;

/// <summary>Shows premium cards, or the others, or all while nothing is chosen.</summary>
public sealed class PremiumFilterData : DeckEditFilterData
{
    private bool showPremium;
    private bool showNonPremium = Prefs.Instance.DefaultHidePremiums.Get().Get();

    /// <summary>Premium cards that the player lacks are shown only with it, and only where such are shown.</summary>
    public bool ShowPremium
    {
        get => showPremium;
        set
        {
            change(ref showPremium, value);

            if (Composition?.TryGetOne<OwnershipData>() is { DoShowUnowned: true } ownership)
            {
                ownership.DoShowUnownedPremiums = value;
            }
        }
    }

    public bool ShowNonPremium
    {
        get => showNonPremium;
        set => change(ref showNonPremium, value);
    }

    public override bool FilteringActive => showPremium || showNonPremium;

    public override object? Chosen
    {
        get => (showPremium, showNonPremium);
        set => (ShowPremium, ShowNonPremium) = value is ValueTuple<bool, bool> chosen ? chosen : default;
    }

    public override bool Matches(ArchetypeComponent card) =>
        !FilteringActive || (card.GetAttribute(VantrelAttributes.IsPremium).Value == true ? showPremium : showNonPremium);

    public override void Reset() => ShowPremium = ShowNonPremium = false;
}
