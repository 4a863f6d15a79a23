using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// One pointer, as long as it exists: a finger, or a button of the mouse. Input modules keep it up to date and send it with
/// each event. <see cref="PointerSteps"/> has what they do with it in each frame.
/// </summary>
public sealed class PointerEvent(EventSystem eventSystem) : UiEvent(eventSystem)
{
    private SceneObject? pressed;

    /// <summary>The finger's number, from 0; −1 for the left button of the mouse, −2 for the right, −3 for the middle one.</summary>
    public int Id { get; init; }

    public PointerButton Button { get; set; }

    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; set; }

    /// <summary>When the player did what it tells, in unscaled time. After a long frame that is well before now.</summary>
    public double Time { get; set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Turns of the wheel.</summary>
    public Vector2 Scroll { get; set; }

    /// <summary>What is under the pointer now.</summary>
    public PointerHit Hit { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>What was under it when it was pressed.</summary>
    public PointerHit PressHit { get; set; }

    /// <summary>The object that took the press, or else would take the click.</summary>
    public SceneObject? Pressed
    {
        get => pressed;
        set
        {
            if (pressed != value)
            {
                LastPressed = pressed;
                pressed = value;
            }
        }
    }

    /// <summary>What was pressed before: a second click on the same object within a short time is a double click.</summary>
    public SceneObject? LastPressed { get; private set; }

    /// <summary>The foremost object under the press, whoever took it.</summary>
    public SceneObject? RawPressed { get; set; }

    /// <summary>Whether letting go can still be a click.</summary>
    public bool CanClick { get; set; }

    public int ClickCount { get; set; }

    /// <summary>When it was last pressed, in unscaled time.</summary>
    public double ClickTime { get; set; } = double.NegativeInfinity;

    /// <summary>The object that is or would be dragged.</summary>
    public SceneObject? Dragged { get; set; }

    public bool IsDragging { get; set; }

    /// <summary>Whether a drag begins only after some way. A handler can switch it off when a drag becomes possible.</summary>
    public bool HasDragThreshold { get; set; } = true;

    /// <summary>The foremost object that the pointer has entered.</summary>
    public SceneObject? Entered { get; set; }

    /// <summary>While it leaves all that is under it and enters it again, because it was let go. Nobody has come anew by that.</summary>
    public bool IsComingBack { get; set; }

    /// <summary>All objects that it has entered, from the foremost one up its parents.</summary>
    public List<SceneObject> Hovered { get; } = [];

    /// <summary>Through which the pressed object is seen; null for what lies on the screen itself.</summary>
    public Camera? PressCamera => PressHit.Camera;
}
