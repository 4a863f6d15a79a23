namespace vrk.engine.ui;

/// <summary>Moves the contents of a scroll area while nobody holds them: on with the speed of a drag, or to a goal.</summary>
internal sealed class ScrollMotion(ScrollPlace place)
{
    /// <summary>How much of the speed is left after a second.</summary>
    private const float slowdown = 0.135f;

    /// <summary>How quickly it comes to a goal, or back from beyond an end. In parts of the way per second.</summary>
    private const float pull = 15;

    private const float slowest = 10;
    private const float near = 0.5f;

    private bool isDragged;
    private Vector2 last;

    /// <summary>In units per second.</summary>
    public Vector2 Velocity { get; private set; }

    public Vector2? Goal { get; private set; }

    public bool IsMoving => isDragged || Goal is not null || Velocity != default;

    public void Stop()
    {
        Velocity = default;
        Goal = null;
        isDragged = false;
    }

    public void GoTo(Vector2 goal)
    {
        Velocity = default;
        Goal = goal;
    }

    /// <summary>The contents were moved because they had grown above what is in sight. That goes on as if nothing had happened.</summary>
    public void GrewAbove(float height)
    {
        last.Y += height;
        Goal += new Vector2(0, height);
    }

    public void BeginDrag()
    {
        Stop();
        isDragged = true;
        last = place.Content!.AnchoredPosition;
    }

    public void EndDrag(bool keepsSpeed)
    {
        isDragged = false;
        Velocity = keepsSpeed ? Velocity : default;
    }

    /// <returns>Whether it goes on.</returns>
    public bool Step(float seconds, ScrollLimit limit)
    {
        var content = place.Content!;

        if (isDragged)
        {
            // Taken over some frames: the last one before letting go is often still.
            var speed = seconds > 0 ? (content.AnchoredPosition - last) / seconds : default;
            Velocity = Vector2.Lerp(Velocity, speed, MathF.Min(1, 10 * seconds));
            last = content.AnchoredPosition;
            return true;
        }

        content.Object.Game.Drawing.Changed(content);

        if (Goal is { } goal)
        {
            goOn(content, goal, seconds);
        }
        else
        {
            Velocity *= MathF.Pow(slowdown, seconds);
            Velocity = Velocity.Length() < slowest ? default : Velocity;
            content.AnchoredPosition += Velocity * seconds;
        }

        return comeBack(content, seconds, limit) || IsMoving;
    }

    private void goOn(RectTransform content, Vector2 goal, float seconds)
    {
        var way = goal - content.AnchoredPosition;

        if (way.Length() < near)
        {
            content.AnchoredPosition = goal;
            Goal = null;
        }
        else
        {
            content.AnchoredPosition += way * (1 - MathF.Exp(-pull * seconds));
        }
    }

    private bool comeBack(RectTransform content, float seconds, ScrollLimit limit)
    {
        var back = limit == ScrollLimit.None ? default : place.Overshoot();

        if (back == default)
        {
            return false;
        }

        if (limit == ScrollLimit.Hard || Goal is not null || back.Length() < near)
        {
            content.AnchoredPosition += back;
            Stop();
            return false;
        }

        // Beyond an end the speed is soon gone.
        Velocity *= MathF.Exp(-2 * pull * seconds);
        content.AnchoredPosition += back * (1 - MathF.Exp(-pull * seconds));
        return true;
    }
}
