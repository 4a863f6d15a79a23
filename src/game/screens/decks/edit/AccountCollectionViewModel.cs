using vantrel.decks.model;

namespace vantrel.decks.edit;

/// <summary>All cards that there are, as far as the player owns them.</summary>
public sealed class AccountCollectionViewModel : ICollectionViewModel
{
    private static readonly PerGame<AccountCollectionViewModel> instance = new(static () => new AccountCollectionViewModel());

    public static AccountCollectionViewModel Instance => instance.Value;

    public string CollectionViewName => "AccountCollection";

    public IArchetypeStacks CollectionViewStacks => field ??= new CollectionStacks(new BasicMana());

    public int CollectionMaxSeenCountForNew => DeckConstants.Default.MaxCardInstancesDefault;
}
