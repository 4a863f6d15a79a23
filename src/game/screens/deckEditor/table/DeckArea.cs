using vantrel.deckEditor.statistics;
using vantrel.decks.edit.lists;
using vantrel.preferences;
using vrk.core.ui.lists;

namespace vantrel.deckEditor.table;

/// <summary>Shows the cards of the pile that the player sees, in a list. On some screens they stand there by kind, if the player wants that.</summary>
public sealed class DeckArea : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private ScrollGrid grid = null!;

    /// <summary>Without any the cards are never divided. Otherwise the rows are <see cref="SectionedRow"/>s.</summary>
    [Authored]
    private List<CardSection> cardSectionDisplayOrder = [];

    private readonly VersionedList<DataComposition> itemList = [];
    private bool isCategorized;

    protected override ulong version => base.version + L.Version;

    /// <summary>What the player wants is theirs: without a session the cards stay as they are.</summary>
    private bool wantsKinds => !SessionProvider.Find().Initialized ? isCategorized
        : cardSectionDisplayOrder.Count > 0 && Prefs.Instance.EnableCategorizedExpandedDeckView;

    protected override void start() => grid.Model = itemList;

    protected override void update()
    {
        base.update();

        if (Model is not null && isCategorized != wantsKinds)
        {
            dirtyUpdate();
        }
    }

    protected override void dirtyUpdate()
    {
        isCategorized = wantsKinds;
        itemList.Set(isCategorized
            ? CardSection.Divide(cardSectionDisplayOrder, Model!.Items)
            : Model!.Items.Select(static stack => stack.Composition!));
    }
}
