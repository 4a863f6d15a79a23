/*
 * Gives the player's collection as a view to build decks from, shared through Instance.
 */
using vantrel.decks.model;

namespace vantrel.decks.edit;

/// <summary>All cards that there are, as far as the player owns them.</summary>
public sealed class AccountCollectionViewModel : ICollectionViewModel
{
    public const string Name = "AccountCollection";

    private static readonly PerGame<AccountCollectionViewModel> instance = new(static () => new AccountCollectionViewModel());

    public static AccountCollectionViewModel Instance => instance.Value;

    public string CollectionViewName => Name;

    /// <summary>
    /// Built on the first reading and then kept, so later readers of this instance get the same
    /// stacks.
    /// </summary>
    public IArchetypeStacks CollectionViewStacks => field ??= new CollectionStacks(new BasicMana());

    public int CollectionMaxSeenCountForNew => DeckConstants.Default.MaxCardInstancesDefault;
}
