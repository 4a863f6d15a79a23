using vantrel.context;
using vantrel.data;
using vantrel.decks.edit.filters;
using vantrel.input;
using vrk.core.archetypes;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.collection.preview;

/// <summary>Lists the cards that <see cref="GoToCardPreviewCommand"/> has chosen.</summary>
public sealed class CardPreviewList : Component, IGoBackHandler
{
    [Authored]
    private ItemList list = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text words = null!;

    /// <summary>The player goes on.</summary>
    public void Continue()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<CardPreviewContext>(CardPreviewContext.ContextName) is { } preview)
        {
            preview.IsDone = true;
        }
    }

    bool IGoBackHandler.TryGoBack()
    {
        Continue();
        return true;
    }

    protected override void OnStarted()
    {
        if (ContextObjectUtil.GetContextObject(CardPreviewContext.ContextName) is not { } context)
        {
            return;
        }

        var filters = context.GetMany<DeckEditFilterData>();
        var order = context.GetOne<CardPreviewContext>().SortType == CollectionViewProvider.SortType.Rewards ? RewardsComparer.Default : CollectionComparer.Default;
        list.SetData(Archetypes.Find().All.Values.Where(card => Array.TrueForAll(filters, filter => filter.Matches(card))).Order(order).ToArray());
        (title.Value, words.Value) = (context.GetOne<BasicName>().Name ?? "", context.GetOne<BasicDescription>().Description ?? "");
    }
}
