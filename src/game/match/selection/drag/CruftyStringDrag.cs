namespace vantrel.match.selection.drag;

/// <summary>Tilts a card that is dragged as if it hung on a string.</summary>
public sealed class CruftyStringDrag(CruftyStringDrag.Settings settings)
{
    private Vector2? lastPosition;
    private Vector2 velocity;
    private Vector2 lastDist;

    /// <summary>The next position begins another drag, with a card that hangs still.</summary>
    public void EndDrag() => (lastPosition, velocity, lastDist) = (null, default, default);

    /// <param name="position">Where the pointer is, in pixels.</param>
    /// <param name="deltaTime">Since it was asked last, in seconds.</param>
    public Quaternion PositionToRotation(Vector2 position, float deltaTime)
    {
        if (lastPosition is not { } last)
        {
            lastPosition = position;
            return Quaternion.Identity;
        }

        // Smoothed twice: a hand that trembles must not show.
        var way = Vector2.Lerp(Vector2.Lerp(position - last, lastDist, settings.Smoothing), lastDist, settings.Smoothing);
        (lastDist, lastPosition) = (way, position);
        velocity = new(
            swing(velocity.X, way.X, settings.MovementToRotation.X, settings.MaxRotation.X),
            swing(velocity.Y, way.Y, settings.MovementToRotation.Y, settings.MaxRotation.Y));
        return Rotations.FromEuler(velocity.Y * settings.MovementToRotation.Y, 0, velocity.X * settings.MovementToRotation.X);

        float swing(float speed, float push, float turn, float most)
        {
            if (turn == 0)
            {
                return 0;
            }

            var limit = MathF.Abs(most / turn);
            var part = FloatUtil.Clamp01(MathF.Abs(speed) / limit);
            var friction = part * part * (3 - (2 * part)) * settings.Friction * deltaTime;
            return Math.Clamp(speed - Math.Clamp(speed, -friction, friction) + push, -limit, limit);
        }
    }

    /// <param name="MovementToRotation">Degrees for each pixel.</param>
    /// <param name="MaxRotation">In degrees.</param>
    /// <param name="Friction">How soon it hangs still again, in pixels per second.</param>
    /// <param name="Smoothing">How much of each movement goes on, from 0 to 1.</param>
    public sealed record Settings(Vector2 MovementToRotation, Vector2 MaxRotation, float Friction, float Smoothing)
    {
        public static Settings Default { get; } = new(new Vector2(-1, 1), new Vector2(25, 10), 1000, 0.6f);
    }
}
