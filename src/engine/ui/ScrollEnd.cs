namespace vrk.engine.ui;

/// <summary>Keeps contents that stand at their right or lower end there when they grow, as a chat does.</summary>
internal sealed class ScrollEnd(ScrollPlace place)
{
    private const float near = 0.5f;

    /// <summary>Where the contents rested last, or were on their way to.</summary>
    private Vector2 rest;

    /// <summary>How much of them was out of sight then, in the directions in which that was their end; else 0.</summary>
    private Vector2 hidden;

    /// <param name="goal">Where the contents rest now, or are on their way to.</param>
    /// <returns>Where they belong, which is the same place unless they have grown.</returns>
    public Vector2 Follow(Vector2 goal)
    {
        // Whoever has moved them meanwhile wanted them there.
        var stays = goal == rest;

        for (var axis = LayoutAxis.Horizontal; axis <= LayoutAxis.Vertical; axis++)
        {
            var index = (int)axis;
            var now = place.Hidden(axis);
            var end = (place.Content!.AnchoredPosition + place.WayTo(axis, axis == LayoutAxis.Horizontal ? 1 : 0))[index];

            if (stays && hidden[index] > 0 && now > hidden[index] + near)
            {
                goal[index] = end;
            }

            hidden[index] = MathF.Abs(goal[index] - end) < near ? now : 0;
        }

        return rest = goal;
    }

    /// <summary>The contents were moved because they had grown above what is in sight.</summary>
    public void GrewAbove(float height)
    {
        rest.Y += height;
        hidden.Y = hidden.Y > 0 ? MathF.Max(near, hidden.Y + height) : 0;
    }

    public void Forget() => hidden = default;
}
