using System.Collections;
using vantrel.decks.model;
using vantrel.ui.cursor;
using vrk.core.input.presses;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.deckEditor.table;

/// <summary>
/// Lets players press and drag the card that its object shows. The button beside it calls <see cref="Choose"/>. What that does is the
/// <see cref="CardSelectMouseHandler"/>'s business.
/// </summary>
public sealed class CardControl : Component, IDownHandler, IClickHandler, IEnterHandler, IExitHandler, IDragBeginHandler, IDragHandler, IDragEndHandler
{
    private const float shakeWidth = 4;
    private const double shakeTime = 0.3;

    /// <summary>
    /// What else can be done with the card, shown while the mouse is on it. Under a finger it would only lie in the way of the card: one that has read
    /// the card leaves it there, until another press is for something else.
    /// </summary>
    [Authored]
    private SceneObject? tools;

    /// <summary>Makes room for the tools.</summary>
    [Authored]
    private Text? title;

    private Vector2 titleEnd;
    private CardSelectMouseHandler handler = null!;
    private SubscriptionProvider provider = null!;
    private ScrollArea? area;
    private bool isDragged;

    /// <summary>Stays on the card for too long to choose it.</summary>
    private Press? held;
    private StepTask? shaking;

    /// <summary>Whether a finger has left the tools there.</summary>
    private bool areLeft;

    /// <summary>As long as a pointer is held on the card, which card that is: lists and offers can have given its object another one at the end.</summary>
    private (PointerEvent Pointer, ArchetypeStack? Stack)? pressed;

    /// <summary>Null while it shows none.</summary>
    public ArchetypeStack? Stack => provider.Data?.TryGetOne<ArchetypeStack>();

    public void Choose()
    {
        if (!isDragged && held is null && Stack is { } stack && (pressed is null || pressed.Value.Stack == stack))
        {
            handler.Choose(this, stack);
        }
    }

    /// <summary>A finger that stays only wants to read: its end is no choice.</summary>
    /// <param name="press">The finger's.</param>
    /// <param name="enlarges">Whether the card is enlarged for it.</param>
    public void Hold(Press press, bool enlarges)
    {
        if (!isDragged && Stack is { } stack)
        {
            held = press;

            if (enlarges && stack.ZoomStack)
            {
                handler.LookAt(stack);
            }
        }
    }

    public void HandleDown(PointerEvent pointer) => pressed = (pointer, Stack);

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
        {
            LookAt(handler);
        }
    }

    /// <param name="screen">Whose cards the player looks at: others stay as they are.</param>
    public void LookAt(CardSelectMouseHandler screen)
    {
        if (screen == handler && Stack is { ZoomStack: true } stack)
        {
            handler.LookAt(stack);
        }
    }

    public void HandleEnter(PointerEvent pointer) => showTools(areLeft || pointer.Id < 0);

    public void HandleExit(PointerEvent pointer)
    {
        areLeft |= held is not null && tools.Exists();
        showTools(areLeft);
    }

    /// <summary>Up and down, players move the list in which the card stands.</summary>
    public void HandleDragBegin(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;

        if (area.Exists() && Math.Abs(way.Y) >= Math.Abs(way.X))
        {
            pointer.Dragged = area.Object;
            area.HandleDragBegin(pointer);
        }
        else
        {
            isDragged = pointer.Button == PointerButton.Left && Stack is { } stack && handler.StartDrag(stack);

            // What a finger drags isn't held by the mouse.
            if (isDragged && pointer.Id < 0 && Finder.TryFind(out CursorController? cursor))
            {
                cursor.StartDrag();
            }
        }
    }

    public void HandleDrag(PointerEvent pointer)
    {
    }

    public void HandleDragEnd(PointerEvent pointer)
    {
        if (isDragged)
        {
            isDragged = false;
            var under = pointer.Hit.Object;
            handler.EndDrag(under.Exists() ? under.GetComponentInParents<DeckEditDropZone>() : null);
        }
    }

    /// <summary>Says no.</summary>
    public void Shake()
    {
        shaking?.Stop();
        shaking = StartTask(shake());
    }

    protected override void OnCreated()
    {
        handler = Object.GetComponentInParents<CardSelectMouseHandler>()!;
        provider = Object.GetComponentInParents<SubscriptionProvider>()!;
        area = Object.GetComponentInParents<ScrollArea>();
    }

    /// <summary>Whoever lets go is told of it before.</summary>
    protected override void OnLateFrame()
    {
        held = held is { Up: null } ? held : null;
        pressed = pressed?.Pointer.Pressed == Object ? pressed : null;

        if (areLeft && InputManager.Find().Presses is [.., { Up: null } press] && !press.Down.Contains(tools!.Transform))
        {
            takeLeftTools();
        }
    }

    /// <summary>
    /// Players can leaf while they hold a card. Nobody is told of the end of a drag whose beginning is out of sight by then. When the same card comes
    /// back it is another copy, which nobody has pressed: the next pack can have one, too.
    /// </summary>
    protected override void OnDisabled()
    {
        if (isDragged && handler.Exists())
        {
            handler.EndDrag(zone: null);
        }

        (isDragged, held) = (false, null);
        pressed = pressed is { } press ? (press.Pointer, null) : null;
        takeLeftTools();
    }

    private void takeLeftTools()
    {
        if (areLeft)
        {
            areLeft = false;
            showTools(false);
        }
    }

    private void showTools(bool areShown)
    {
        if (!tools.Exists() || tools.ActiveSelf == areShown)
        {
            return;
        }

        tools.SetActive(areShown);

        if (title.Exists())
        {
            var (words, taken) = ((RectTransform)title.Transform, (RectTransform)tools.Transform);
            titleEnd = areShown ? words.OffsetMax : titleEnd;
            words.OffsetMax = areShown ? titleEnd with { X = MathF.Min(titleEnd.X, taken.AnchoredPosition.X - taken.Size.X) } : titleEnd;
        }
    }

    private IEnumerator shake()
    {
        var place = (RectTransform)Transform;
        var rest = place.AnchoredPosition;

        try
        {
            for (var start = Time.Unscaled; Time.Unscaled - start < shakeTime;)
            {
                var part = (float)((Time.Unscaled - start) / shakeTime);
                place.AnchoredPosition = rest + new Vector2(MathF.Sin(part * MathF.Tau * 3) * shakeWidth * (1 - part), 0);
                yield return null;
            }
        }
        finally
        {
            place.AnchoredPosition = rest;
        }
    }
}
