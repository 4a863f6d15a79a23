using vantrel.context;
using vantrel.data;
using vantrel.decks.edit.filters;
using vantrel.input;
using vrk.core.archetypes;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.collection.preview;

/// <summary>Lists the cards that <see cref="GoToCardPreviewCommand"/> has chosen. Few of them stand large in the middle.</summary>
public sealed class CardPreviewList : Component, IGoBackHandler
{
    private const float leastWidth = 280;
    private const float mostWidth = 440;

    /// <summary>Between the cards, as the list has it.</summary>
    private const float gap = 12;

    /// <summary>The height of a card with what stands below it, by its width.</summary>
    private const float ratio = 1.5f;

    [Authored]
    private ItemList list = null!;

    [Authored]
    private ScrollGrid grid = null!;

    /// <summary>What the list can take of the screen.</summary>
    [Authored]
    private RectTransform room = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text words = null!;

    private int count;
    private Vector2 arrangedFor;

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
        var order = context.GetOne<CardPreviewContext>().SortType == CollectionViewProvider.SortType.Rewards
            ? RewardsComparer.Default
            : CollectionComparer.Default;
        var cards = Archetypes.Find().All.Values.Where(card => Array.TrueForAll(filters, filter => filter.Matches(card))).Order(order).ToArray();
        list.SetData(cards);
        count = cards.Length;
        (title.Value, words.Value) = (context.GetOne<BasicName>().Name ?? "", context.GetOne<BasicDescription>().Description ?? "");
    }

    protected override void OnFrame()
    {
        if (room.Size != arrangedFor)
        {
            arrangedFor = room.Size;
            arrange();
        }
    }

    private void arrange()
    {
        var place = (RectTransform)list.Transform;
        (grid.LeastWidth, place.SizeDelta) = (leastWidth, room.Size);

        for (var rows = 1; rows <= Math.Min(2, count); rows++)
        {
            var columns = (count + rows - 1) / rows;
            var width = MathF.Min(MathF.Min(((room.Size.X - gap) / columns) - gap, (((room.Size.Y - gap) / rows) - gap) / ratio), mostWidth);

            if (width > grid.LeastWidth)
            {
                // A little less, so that as many fit, however it is rounded.
                (grid.LeastWidth, place.SizeDelta) = (width - 1, new Vector2((columns * (width + gap)) + gap, (rows * ((width * ratio) + gap)) + gap));
            }
        }
    }
}
