using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>Has a say in how the cards of one place of the board are shown. Something on the same object gives it the cards.</summary>
public abstract class CardArea : BoardRequester
{
    [Authored]
    protected DisplayMode cardMode;

    private AnimationMatchData? match;
    private int movingCardCount;

    /// <summary>What it shows, in order. Null until somebody has said so.</summary>
    public IVersionedList<DataComposition>? Cards
    {
        get;
        set
        {
            if (!ReferenceEquals(value, field))
            {
                field = value;
                cardsReplaced();
            }
        }
    }

    [Authored]
    public bool ShowCards { get; set; } = true;

    /// <summary>Whether all cards had arrived when it was asked last. Only an area above the layer of movements can know.</summary>
    public bool AllCardsAtRest => movingCardCount == 0;

    protected VantrelEntities? entities => (match.Exists() ? match : match = Finder.FindOrThrow<AnimationMatchData>()).Entities;

    protected sealed override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        movingCardCount = 0;

        if (Cards is not { } all)
        {
            return;
        }

        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (all[i] is { } card && !isTemporary(card) && !config(cards, card).MotionData!.AtRest)
            {
                movingCardCount++;
            }
        }

        updateCards(cards, all);
    }

    /// <summary>Says how the cards are shown. Not called while there is no list.</summary>
    protected virtual void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
    }

    /// <summary>Another list came.</summary>
    protected virtual void cardsReplaced()
    {
    }

    protected VantrelConfiguration config(Dictionary<DataComposition, VisibilityConfiguration> cards, DataComposition card) =>
        (VantrelConfiguration)getConfig(cards, card);

    /// <summary>For a card that hasn't arrived, though nothing moves it.</summary>
    protected void countAsMoving() => movingCardCount++;

    /// <summary>Whether only this client has put it there. Such cards are no area's business.</summary>
    protected bool isTemporary(DataComposition card) =>
        card.TryGetOne(out EntityComponent? entity) && entities?.IsTemporary(entity) == true;
}
