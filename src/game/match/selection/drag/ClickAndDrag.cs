using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.match.selection.drag;

/// <summary>What the player holds, or aims with.</summary>
public sealed class ClickAndDrag : Component
{
    private InputManager input = null!;
    private Vector2 cachedPosition;

    /// <summary>A card that is held, or something on the board that is aimed at others. Null if there is none.</summary>
    public EntityComponent? DraggedCard { get => field ?? Asker; set; }

    /// <summary>What the player aims with because of a question, as long as they hold nothing else. Null if there is none.</summary>
    public EntityComponent? Asker { get; set; }

    /// <summary>What would be chosen if the player let go now. Null if that is nothing, or they aim at nothing.</summary>
    public EntityComponent? MousedOverTarget { get; set; }

    /// <summary>What holds it. Null while it follows the mouse by itself.</summary>
    public Press? DragPress { get; set; }

    /// <summary>Whether it is above the hand. Cards that are let go there are played.</summary>
    public bool AboveMoat { get; set; }

    /// <summary>On the screen, in pixels from the lower left; never outside of it.</summary>
    public Vector2 DragPosition
    {
        get
        {
            if (DragPress is { } press)
            {
                cachedPosition = press.Current.Position;
            }
            else if (EventSystem.Current.UsesKeys())
            {
                // What keys have selected is what they point at. On the menu of a unit they stay with the unit.
                if (EventSystem.Current.GetSelected<SubscriptionProvider>() is var selected && selected.Exists())
                {
                    cachedPosition = ScreenPoints.AreaOf(selected.Transform).Center;
                }
            }
            else if (input.Cursor is { } cursor)
            {
                cachedPosition = cursor.Position;
            }

            var inside = Vector2.Clamp(cachedPosition, default, Engine.Current.Host.Screen.Size);
            OutOfBounds = inside != cachedPosition && !EventSystem.Current.UsesKeys();
            return inside;
        }
    }

    /// <summary>Whether the pointer has left the window with it.</summary>
    public bool OutOfBounds { get; private set; }

    /// <summary>How far it goes through the world in a thirtieth of a second. It stays as it was when the card was let go.</summary>
    public Vector3 Velocity { get; set; }

    public void Clear() => (DraggedCard, DragPress, AboveMoat, Velocity) = (null, null, false, default);

    protected override void OnStarted() => input = InputManager.Find();

    /// <summary>Players still point where their finger was last.</summary>
    protected override void OnFrame()
    {
        if (input.Presses is [.., var press])
        {
            cachedPosition = press.Current.Position;
        }
    }
}
