using vantrel.match.board;
using vantrel.match.selection.drag;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.video;
using vrk.engine.drawing;

namespace vantrel.match.selection.input;

/// <summary>Tells where the player holds something, and how it moves.</summary>
internal sealed class PlaymatInputData(InputManager input, ClickAndDrag drag, float moatHeight)
{
    /// <summary>How far before the camera the speed is measured.</summary>
    private const float depth = 40;

    /// <summary>How quickly the speed follows the pointer, per second.</summary>
    private const float averaging = 10;

    /// <summary>How long players see what they point at before they use a card on it on purpose, in seconds.</summary>
    private const double look = 0.3;

    /// <summary>What the pointer is on, and since when.</summary>
    private (EntityComponent? Entity, double Since) pointed;

    /// <summary>Whether what is let go there has left the hand. Nobody puts a card back by touch into a hand that is lowered.</summary>
    public bool IsAboveMoat => !IsInHand(drag.DragPosition)
        || (input.Cursor is null && Finder.TryFind(out PhoneHandCollapseStatus? hand) && hand.IsHandCollapsed);

    public Vector3 CursorWorldPosition => Camera.Main is var camera && camera.Exists() ? camera.ScreenToWorld(new Vector3(drag.DragPosition, depth)) : default;

    /// <summary>Whether a point of the screen lies as high as the hand, or below.</summary>
    public bool IsInHand(Vector2 place) => place.Y <= moatHeight * ScreenResolution.Current.Height;

    /// <summary>In each frame in which the player holds something.</summary>
    /// <returns>Whether they have seen by now what they point at.</returns>
    public bool LookAt(InputSample place)
    {
        if (SelectionUtil.GetEntityFromHit(place.Hit) is var now && now != pointed.Entity)
        {
            pointed = (now, place.UnscaledTime);
        }

        return place.UnscaledTime - pointed.Since >= look;
    }

    /// <summary>Has what the player holds go with the pointer, once a frame.</summary>
    /// <param name="lastPosition">Where it was in the world a frame ago.</param>
    public void Follow(ref Vector3 lastPosition)
    {
        drag.AboveMoat = IsAboveMoat;
        drag.Velocity = CalculateVelocity(drag.Velocity, ref lastPosition);
    }

    /// <summary>How far it goes through the world in a thirtieth of a second, without the trembling of a hand.</summary>
    public Vector3 CalculateVelocity(Vector3 currentVelocity, ref Vector3 lastPosition)
    {
        if (Time.Delta <= 0)
        {
            return currentVelocity;
        }

        var position = CursorWorldPosition;
        var way = (position - lastPosition) / (30 * Time.Delta);
        lastPosition = position;
        return way == default ? default : Vector3.Normalize(way) * float.Lerp(currentVelocity.Length(), way.Length(), Math.Min(1, averaging * Time.Delta));
    }
}
