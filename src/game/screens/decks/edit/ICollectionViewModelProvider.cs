namespace vantrel.decks.edit;

/// <summary>Belongs to a screen with cards, and knows as what collection they count.</summary>
public interface ICollectionViewModelProvider
{
    ICollectionViewModel GetCollectionViewModel();
}
