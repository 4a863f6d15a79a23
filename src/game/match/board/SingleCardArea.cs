/*
 * Puts the card it has been given into the dictionary of views at its own transform, then adjusts
 * that view's configuration. Other code sets Card and the mode at any time; both take effect when
 * updateCards next runs. The authored zoom settings replace those of the card only if a type is
 * chosen.
 */
using vantrel.cards.zoom;
using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>Shows one card where its object is.</summary>
public sealed class SingleCardArea : RenderRequester
{
    [Authored]
    private DisplayMode mode;

    /// <summary>Whether the card's view belongs to this object, such as on a canvas.</summary>
    [Authored]
    private bool renderAsChild;

    [Authored("mozType")]
    private MOZType mozType = MOZType.None;

    [Authored("mozPosition")]
    private MOZPosition mozPosition;

    /// <summary>In seconds.</summary>
    [Authored("mozDelay")]
    private float mozDelay = 0.4f;

    [Authored("animateMoz")]
    private bool animateMOZ = true;

    [Authored("mozSourceTags")]
    private string[] mozSourceTags = [];

    public override int Layer => (int)MatchCardLayer.PlayAreas;

    /// <summary>Null for nothing.</summary>
    public DataComposition? Card { get; set; }

    public void SetMode(DisplayMode wanted) => mode = wanted;

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (Card is null)
        {
            // Without a card nothing is requested, and the dictionary stays as it came.
            return;
        }

        setVisibility(cards, Card, new GlobalTransform(Transform), visible: true);
        var card = (VantrelConfiguration)getConfig(cards, Card);
        card.Mode = mode;

        if (renderAsChild)
        {
            card.Parent = Transform;
        }

        // None means that the card keeps the zoom settings it already has, so position, delay and
        // animation set here are then ignored.
        if (mozType != MOZType.None)
        {
            var enlarged = card.MOZConfig!;
            (enlarged.Type, enlarged.Position, enlarged.Delay, enlarged.NoAnimate) = (mozType, mozPosition, mozDelay, !animateMOZ);

            // These tags join those that the configuration already holds, while the four settings
            // above overwrite theirs.
            foreach (var tag in mozSourceTags)
            {
                enlarged.SourceTags.Add(tag);
            }
        }
    }
}
