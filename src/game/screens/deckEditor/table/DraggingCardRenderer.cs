using vantrel.decks.edit;
using vantrel.platform;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>Shows the card that the player drags, under the pointer.</summary>
public sealed class DraggingCardRenderer : VersionedSubscriber<ArchetypeDragState>
{
    /// <summary>Of the card's template, and hidden while nothing is dragged.</summary>
    [Authored]
    private SubscriptionProvider card = null!;

    protected override void dirtyUpdate()
    {
        card.Object.SetActive(Model!.DraggingCard is not null);

        if (Model.DraggingCard is { } stack)
        {
            card.Data = stack.RenderComposition;
            follow();
        }
    }

    protected override void update()
    {
        base.update();

        if (card.Object.ActiveSelf)
        {
            follow();
        }
    }

    private void follow()
    {
        if (ScreenPoints.TryFind(Transform, PlatformInput.Get().AsVector2(), camera: null, out var point))
        {
            ((RectTransform)card.Transform).AnchoredPosition = point;
        }
    }
}
