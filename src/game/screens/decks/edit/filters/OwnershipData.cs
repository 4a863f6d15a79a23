using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.decks.edit.filters;

/// <summary>
/// Whether players see only their own cards or also those that they could get. As long as the others are shown, decks can have them.
/// </summary>
/// <param name="canShowUnowned">Whether players have the choice.</param>
public class OwnershipData(bool canShowUnowned = true) : DeckEditFilterData
{
    private readonly Collection collection = Collection.Find();
    private bool doShowOwned;
    private bool doShowUnownedNonPremiums;
    private bool doShowUnownedPremiums;

    public bool CanShowUnowned => canShowUnowned;

    public bool DoShowOwned
    {
        get => doShowOwned;
        set => set(ref doShowOwned, value);
    }

    public bool DoShowUnownedNonPremiums
    {
        get => doShowUnownedNonPremiums;
        set => set(ref doShowUnownedNonPremiums, value);
    }

    public bool DoShowUnownedPremiums
    {
        get => doShowUnownedPremiums;
        set => set(ref doShowUnownedPremiums, value);
    }

    public bool DoShowUnowned => doShowUnownedNonPremiums || doShowUnownedPremiums;

    public override bool FilteringActive => doShowOwned || DoShowUnowned;

    public override object? Chosen
    {
        get => (doShowOwned, doShowUnownedNonPremiums, doShowUnownedPremiums);
        set => (DoShowOwned, DoShowUnownedNonPremiums, DoShowUnownedPremiums) = value is ValueTuple<bool, bool, bool> chosen ? chosen : default;
    }

    /// <summary>Without a choice players see what is theirs.</summary>
    public override bool Matches(ArchetypeComponent card)
    {
        var type = new CardTypeData(card);

        return type.IsFreeMana || collection.GetTotalCount(card.ArchetypeID) > 0 ? doShowOwned || !FilteringActive
            : type.IsPremium ? doShowUnownedPremiums
            : doShowUnownedNonPremiums;
    }

    public override void Reset() => DoShowOwned = DoShowUnownedNonPremiums = DoShowUnownedPremiums = false;

    /// <summary>Views are told each time, even if nothing is different.</summary>
    private void set(ref bool choice, bool value)
    {
        choice = value;
        markDirty();
    }
}
