using vantrel.cards.zoom;
using vrk.core.ui.lists;

namespace vantrel.collection;

/// <summary>Lets players look more closely at the cards of the grid beside it.</summary>
public sealed class ListedCards : Component, IMozSource
{
    private const float delay = 0.5f;

    private ScrollGrid grid = null!;

    public MozSource? CurrentMozSource => grid.Marked is var cell && cell.Exists() && cell.Data is CardEntry { Card.Composition: { } card }
        ? new MozSource(card, (RectTransform)cell.transform, MOZType.HangersOnly, default, delay)
        : null;

    protected override void OnCreated() => grid = GetComponent<ScrollGrid>()!;
}
