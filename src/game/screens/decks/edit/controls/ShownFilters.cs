namespace vantrel.decks.edit.controls;

internal static class ShownFilters
{
    /// <summary>The data of the screen that shows cards: that of the deck which is built, or of the collection.</summary>
    public static DataComposition Find() =>
        ((Component)Finder.FindOrThrow<ICollectionViewModelProvider>()).GetComponentOrThrow<SubscriptionProvider>().Data
            ?? throw new InvalidOperationException("The screen has no cards yet.");
}
