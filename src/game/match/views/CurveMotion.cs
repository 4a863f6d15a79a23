/*
 * Moves a card by writing a place on the path into its configuration, and into those of its
 * attached cards. awake finds the path and an optional PathVisibility, initialize gives the path
 * its start, and updateCards sets its end and reads the place for the time that has passed.
 */
using vantrel.cards;
using vantrel.cards.zoom;
using vrk.core.animation;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.views;

/// <summary>Moves a card, with all cards that are attached to it, on the path that is drawn on the same object.</summary>
public sealed class CurveMotion : MotionRequester
{
    private PathAnimator? path;
    private PathVisibility? pathVisibility;

    /// <summary>
    /// Without a path the motion takes no time.
    /// </summary>
    protected override float Duration => path.Exists() ? path.GetDuration() : 0;

    protected override void awake()
    {
        path = GetComponent<PathAnimator>();
        pathVisibility = GetComponent<PathVisibility>();
        base.awake();
    }

    protected override void initialize()
    {
        if (path.Exists())
        {
            path.StartTransform = origin;
        }
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!path.Exists() || dataToAnimate is null)
        {
            throw new InvalidOperationException("Curve Motion was not initialized!");
        }

        // One that nobody has placed has nowhere to go, and stays hidden.
        if (!cards.TryGetValue(dataToAnimate, out var configuration))
        {
            return;
        }

        // percentComplete is used as a fraction: 0.25 of a duration of 2 gives a time of 0.5.
        var time = Duration * percentComplete;
        // Taken anew on each update, so the path ends where the card belongs now, even if that has
        // shifted since the start.
        path.EndTransform = configuration.Transform;
        var place = path.GetTransformAtTime(time);
        // Without a PathVisibility the card is visible all the way.
        move(configuration, place, !pathVisibility.Exists() || pathVisibility.GetVisibleAtTime(time));
        ((VantrelConfiguration)configuration).MOZConfig?.Type = MOZType.None;

        if (dataToAnimate.TryGetOne(out EntityComponent? entity))
        {
            foreach (var child in entity.Children)
            {
                // Attached cards get the very same place, without an offset. Children that aren't
                // cards, or that have no configuration in this pass, are passed over.
                if (CardUtil.IsCard(child) && cards.TryGetValue(child.Composition!, out var attached))
                {
                    attached.Transform = place;
                }
            }
        }
    }
}
