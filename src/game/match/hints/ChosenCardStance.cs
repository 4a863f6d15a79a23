/*
 * Lifts the chosen cards of Player1's hand a little and lets them glide back afterwards. Each
 * update first enters newly chosen cards in steps, then moves every entry towards 1 or 0 and
 * shifts the card's transform by the result. An entry outlives the choice until its card is down
 * again.
 */
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering;

namespace vantrel.match.hints;

/// <summary>Cards stand out of the player's hand while they are chosen for something, such as to be discarded.</summary>
public sealed class ChosenCardStance : RenderRequester
{
    /// <summary>How far each of them stands out, from 0 to 1.</summary>
    private readonly Dictionary<EntityComponent, float> steps = [];

    /// <summary>As part of the card's size.</summary>
    [Authored]
    private float step = 0.35f;

    [Authored]
    private float seconds = 0.12f;

    private Selection selection = null!;
    private AnimationMatchData match = null!;

    public override int Layer => (int)MatchCardLayer.CardState;

    protected override void start() => (selection, match) = (Selection.Get(), AnimationMatchData.Find());

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var hand = match.Entities?.Player1.Hand;
        var chosen = (selection.CurrentChoice as IEntityListSelection)?.PreviousSelections;

        for (var i = 0; i < chosen?.Count; i++)
        {
            if (match.Entities?.Find(chosen[i]) is { } card && card.Parent == hand)
            {
                // TryAdd leaves a card that is already moving where it is, so one chosen again on
                // its way down rises from there.
                steps.TryAdd(card, 0);
            }
        }

        // With 0.12 seconds, a frame of 0.03 moves a card by 0.25, so four take it all the way.
        // When asked again, nothing advances.
        var way = isAskedAgain ? 0 : Time.Delta / seconds;

        foreach (var (card, last) in steps)
        {
            var isChosen = card.Parent == hand && chosen?.Contains(card.EntityID) == true;
            var now = steps[card] = Math.Clamp(last + (isChosen ? way : -way), 0, 1);

            if (cards.TryGetValue(card.Composition!, out var shown))
            {
                shown.Transform = shown.Transform with { position = shown.Transform.TransformPoint(0, now * step, 0) };
            }

            // A chosen card can be at 0 too, if the step was 0, and must stay. Dictionary allows
            // removing and overwriting during the loop, but not adding.
            if (now == 0 && !isChosen)
            {
                steps.Remove(card);
            }
        }
    }
}
