using System.Numerics;
using vantrel.sound;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.packOpening;

/// <summary>
/// A pack that the player tears open: with a press, or by dragging along its edge, where the cut follows the hand. Let go too early, the
/// foil closes again.
/// </summary>
public sealed class PackToTear : Component, IDragBeginHandler, IDragHandler, IDragEndHandler
{
    private const float tearTime = 0.35f;
    private const float flyTime = 0.5f;
    private const float leaveTime = 0.3f;

    /// <summary>How much has to be torn for the rest to follow.</summary>
    private const float enough = 0.4f;

    /// <summary>How far the strip lifts while it still hangs on the pack, in degrees.</summary>
    private const float lift = 9;

    /// <summary>Both show the same pack: what stays, and the strip above the cut.</summary>
    [Authored]
    private Art[] pictures = [];

    /// <summary>Turns about its right end.</summary>
    [Authored]
    private Group strip = null!;

    /// <summary>The light in the cut.</summary>
    [Authored]
    private Panel cut = null!;

    /// <summary>Where the foil is just tearing.</summary>
    [Authored]
    private Group spark = null!;

    /// <summary>What shines out of the open pack.</summary>
    [Authored]
    private Group light = null!;

    /// <summary>Flies out as the strip comes off.</summary>
    [Authored]
    private SceneObject burst = null!;

    /// <summary>What is in it, white with light.</summary>
    [Authored]
    private Group inside = null!;

    /// <summary>Around a pack that surely holds a legend.</summary>
    [Authored]
    private SceneObject glow = null!;

    [Authored]
    private Button button = null!;

    /// <summary>Of the whole pack.</summary>
    [Authored]
    private Group foil = null!;

    private Vector2 home;
    private float torn;
    private float flown;
    private bool isDragged;
    private int dragEnd = -1;
    private bool isOpening;
    private bool isEmpty;

    /// <summary>The foil will give way: the pack can be opened.</summary>
    [Authored]
    public SceneEvent OnTorn { get; } = new();

    /// <summary>Whether the strip is off.</summary>
    public bool IsOpen => isOpening && torn >= 1;

    private float width => ((RectTransform)Transform).Size.X;

    /// <summary>A pack that nobody has touched.</summary>
    public void Show(string picture, bool isSpecial)
    {
        foreach (var art in pictures)
        {
            art.Of = picture;
        }

        Mend();
        glow.SetActive(isSpecial);
        this.SetActive(true);
    }

    /// <summary>It couldn't be opened after all.</summary>
    public void Mend()
    {
        (isOpening, isDragged, isEmpty, flown) = (false, false, false, 0);
        foil.Opacity = 1;
        button.Interactable = true;
        show(0);
    }

    /// <summary>A press opens it, but not one that has begun to tear and thought better of it.</summary>
    public void Event_Press()
    {
        if (!isDragged && Time.Frame != dragEnd)
        {
            Tear();
        }
    }

    public void Tear()
    {
        if (!isOpening)
        {
            isOpening = true;
            button.Interactable = false;
            CommandUtil.Execute(new PlayAudio("reward/pack-open"));
            OnTorn.Invoke();
        }
    }

    /// <summary>All cards have left it, so it goes as well.</summary>
    public void Empty() => isEmpty = true;

    public void Hurry()
    {
        if (isOpening)
        {
            flown = 1;
            show(1);
        }
    }

    public void HandleDragBegin(PointerEvent pointer) => isDragged = !isOpening;

    public void HandleDrag(PointerEvent pointer)
    {
        if (isDragged && !isOpening)
        {
            // Either way along the edge tears.
            var way = Math.Abs(pointer.Position.X - pointer.PressPosition.X) / (width * Transform.LossyScale.X);
            show(Math.Min(1, way));

            if (torn >= 1)
            {
                Tear();
            }
        }
    }

    public void HandleDragEnd(PointerEvent pointer)
    {
        if (isDragged && torn > enough)
        {
            Tear();
        }

        isDragged = false;
        dragEnd = Time.Frame;
    }

    protected override void OnCreated() => home = ((RectTransform)strip.Transform).AnchoredPosition;

    protected override void OnFrame()
    {
        if (isEmpty)
        {
            foil.Opacity = Math.Max(0, foil.Opacity - (Time.Delta / leaveTime));
        }

        if (isOpening && (torn < 1 || flown < 1))
        {
            flown = torn < 1 ? 0 : Math.Min(1, flown + (Time.Delta / flyTime));
            show(Math.Min(1, torn + (Time.Delta / tearTime)));
        }
        else if (!isOpening && !isDragged && torn > 0)
        {
            show(Math.Max(0, torn - (Time.Delta / tearTime)));
        }
    }

    private void show(float part)
    {
        torn = part;
        cut.Fill = flown > 0 ? 0 : part;
        var place = (RectTransform)strip.Transform;
        var away = Easing.OutCubic(flown);
        place.LocalRotation = Rotations.FromEuler(0, 0, -(lift * part) - (24 * away));
        place.AnchoredPosition = home + new Vector2(190 * away, 130 * away);
        strip.Opacity = 1 - (away * away);
        spark.Opacity = part is > 0 and < 1 ? 1 : 0;
        var tip = (RectTransform)spark.Transform;
        tip.AnchoredPosition = new Vector2(width * part, tip.AnchoredPosition.Y);
        light.Opacity = isOpening ? part : part * 0.6f;
        burst.SetActive(flown > 0);
        inside.Opacity = part >= 1 ? 1 : 0;
    }
}
