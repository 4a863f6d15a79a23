using vantrel.match.selection.input;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.rendering;

namespace vantrel.match.hints;

/// <summary>Cards of the player's hand that can't be played at the moment lie in the shade.</summary>
public sealed class HandShade : RenderRequester
{
    /// <summary>What can be done while nothing else has been begun: cards keep their light while the player aims.</summary>
    private readonly HashSet<EntityID> playable = [];

    /// <summary>How much of their colour the others lose.</summary>
    [Authored]
    private float gray = 0.45f;

    /// <summary>The light that is taken from them.</summary>
    [Authored]
    private float dark = 0.13f;

    private Selection selection = null!;
    private PlaymatInput input = null!;
    private AnimationMatchData match = null!;
    private ISelectionRoot? seenOffer;

    public override int Layer => (int)MatchCardLayer.Hint;

    protected override void start() => (selection, match, input) = (Selection.Get(), AnimationMatchData.Find(), Finder.FindOrThrow<PlaymatInput>());

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (match.Observing || match.Entities?.Player1.Hand is not { } hand)
        {
            return;
        }

        follow();

        for (var i = 0; i < hand.Children.Count; i++)
        {
            if (hand.Children[i] is var card && cards.TryGetValue(card.Composition!, out var shown) && shown is VantrelMatchConfiguration { Show: true } inHand)
            {
                var isPlayable = playable.Contains(card.EntityID);
                inHand.GrayConfig!.Gray = isPlayable ? 0 : gray;
                inHand.tintColor = isPlayable ? default(Color) : new Color(-dark, -dark, -dark);
            }
        }
    }

    /// <summary>Between two questions of the player's own turn all stays as it was, so that nothing flickers.</summary>
    private void follow()
    {
        if (!input.IsAllowed)
        {
            playable.Clear();
            seenOffer = null;
            return;
        }

        if (selection.CurrentOffer is { } offer)
        {
            if (offer != seenOffer)
            {
                playable.Clear();

                if (offer.Start is IEntityListSelection { AvailableSelections: { } available })
                {
                    playable.UnionWith(available);
                }
            }
        }
        else if (match.ActiveSide != Player.Player1)
        {
            playable.Clear();
        }

        seenOffer = selection.CurrentOffer;
    }
}
