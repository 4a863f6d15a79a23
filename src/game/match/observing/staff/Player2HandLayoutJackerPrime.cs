/*
 * Waits until the match has a game state, then either removes itself or applies the authored
 * placement and spacing to the hand area, once.
 */
using System.Collections;
using vantrel.match.board;
using vantrel.match.state;

namespace vantrel.match.observing.staff;

/// <summary>Lays the other player's hand out so that its cards can be read, for staff who see them.</summary>
public sealed class Player2HandLayoutJackerPrime : Component
{
    [Authored]
    private HandArea area = null!;

    [Authored]
    private Vector3 position;

    [Authored]
    private Vector3 rotation;

    [Authored]
    private Vector3 scale = Vector3.One;

    /// <inheritdoc cref="HandLayout.Turn"/>
    [Authored]
    private float arc;

    /// <inheritdoc cref="HandLayout.MaxWidth"/>
    [Authored]
    private float maxWidth;

    /// <inheritdoc cref="HandLayout.Step"/>
    [Authored]
    private float minGap;

    protected override void OnStarted() => StartTask(arrange());

    private IEnumerator arrange()
    {
        // The admin flag is read only after this wait, so the decision below isn't made before
        // there is a match with a state.
        while (CurrentMatch.Instance is not { GameState: not null })
        {
            yield return null;
        }

        if (!CurrentMatch.Instance.IsAdminObserving)
        {
            this.Destroy();
            // Without this the routine would run on and rearrange the hand for somebody who isn't
            // observing as an admin.
            yield break;
        }

        var place = area.Transform;
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (position, Rotations.FromEuler(rotation), scale);

        // The component is optional on the hand area. It is told to stay only after the new
        // position is set above.
        if (area.GetComponent<KeepToEdge>() is var edge && edge.Exists())
        {
            edge.StayHere();
        }

        (area.Turn, area.MaxWidth, area.Step, area.Gap) = (arc, maxWidth, minGap, 0);
    }
}
