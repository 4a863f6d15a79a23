namespace vrk.engine.input;

/// <summary>
/// The mouse. Its position holds for the whole frame, in pixels from the lower left corner of the screen. In a frame in
/// which a button changed it is where that happened; what the mouse did after it left that point waits for the next
/// frame, and so does a second press of the same button. So a quick click hits what was clicked, a quick drag remains a drag
/// and a quick double click remains two clicks.
/// </summary>
public sealed class Mouse
{
    private readonly Clock clock;
    private readonly Buttons buttons = new((int)PointerButton.Forward + 1);
    private List<Step> waiting = [];
    private List<Step> replayed = [];
    private bool seen;

    internal Mouse(Clock clock) => this.clock = clock;

    public Vector2 Position { get; private set; }

    /// <summary>
    /// When the button changed that changed in this frame, in unscaled time; otherwise now. After a long frame that is well before the game hears of it.
    /// </summary>
    public double ChangedAt { get; private set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Turns of the wheel since the last frame, in notches: up and right are positive.</summary>
    public Vector2 Scroll { get; private set; }

    /// <summary>Whether the first finger on the screen also moves the mouse and holds its left button.</summary>
    public bool FollowsTouch { get; set; }

    public bool IsHeld(PointerButton button) => buttons.IsHeld((int)button);

    public bool WentDown(PointerButton button) => buttons.WentDown((int)button);

    public bool WentUp(PointerButton button) => buttons.WentUp((int)button);

    internal void BeginFrame()
    {
        buttons.BeginFrame();
        Delta = Scroll = default;
        ChangedAt = clock.Unscaled;
        (replayed, waiting) = (waiting, replayed);

        foreach (var step in replayed)
        {
            take(step);
        }

        replayed.Clear();
    }

    internal void MoveTo(Vector2 position) => take(new Step(position, default, Held: false, IsMove: true, default));

    /// <param name="button">The button.</param>
    /// <param name="age">How many seconds ago that was.</param>
    internal void Press(PointerButton button, double age = 0) => take(new Step(default, button, Held: true, IsMove: false, clock.Unscaled - age));

    /// <inheritdoc cref="Press"/>
    internal void Release(PointerButton button, double age = 0) => take(new Step(default, button, Held: false, IsMove: false, clock.Unscaled - age));

    internal void Turn(Vector2 notches) => Scroll += notches;

    internal void ReleaseAll()
    {
        waiting.Clear();
        buttons.ReleaseAll();
    }

    private void take(in Step step)
    {
        if (waiting.Count > 0 || (step.IsMove ? buttons.Changed : step.Held && buttons.WentDown((int)step.Button)))
        {
            if (step.IsMove && waiting is [.., { IsMove: true }])
            {
                waiting.RemoveAt(waiting.Count - 1);
            }

            waiting.Add(step);
        }
        else if (step.IsMove)
        {
            // When it is first seen it comes from nowhere, so it has gone no way yet.
            Delta += seen ? step.Position - Position : default;
            Position = step.Position;
            seen = true;
        }
        else
        {
            // A click that is over within the frame counts from its beginning.
            ChangedAt = buttons.WentDown((int)step.Button) ? ChangedAt : step.Time;
            buttons.Set((int)step.Button, step.Held);
        }
    }

    private readonly record struct Step(Vector2 Position, PointerButton Button, bool Held, bool IsMove, double Time);
}
