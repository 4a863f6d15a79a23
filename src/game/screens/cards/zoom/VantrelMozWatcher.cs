using vantrel.decks.model;
using vrk.core.input.modules;
using vrk.core.input.presses;
using vrk.engine.ui;

namespace vantrel.cards.zoom;

/// <summary>
/// Follows the player's pointer and keys on any screen: if what they look at is an <see cref="IMozSource"/>, the
/// <see cref="VantrelMozContentController"/> beside it shows more of that. What only comes to lie under a mouse that rests, as on a screen that
/// has just opened, isn't what they look at, and a large card would cover what is.
/// </summary>
public sealed class VantrelMozWatcher : Component
{
    /// <summary>What the player does can take so long to bring a card under their pointer, in seconds.</summary>
    private const double patience = 0.5;

    private VantrelMozContentController zoom = null!;
    private double lastUse = double.NegativeInfinity;
    private DataComposition? found;
    private bool isMeant;

    protected override void OnCreated() => zoom = GetComponent<VantrelMozContentController>()!;

    /// <summary>After lists have found out where the player is.</summary>
    protected override void OnLateFrame()
    {
        var source = Finder.TryFind(out InputManager? input) && !isDragging(input) && MozPointer.Find<IMozSource>(input) is var pointed && pointed.Exists()
            ? cardOf(pointed.CurrentMozSource)
            : null;

        if (InputDetector.Current is var devices && devices.Exists() && (devices.GetMouseMoved() || devices.GetAnyUse()))
        {
            lastUse = Time.Unscaled;
        }

        isMeant = Time.Unscaled - lastUse <= patience || (isMeant && source?.Card == found);
        found = source?.Card;
        zoom.Follow(isMeant ? source : null);
    }

    /// <summary>A finger that scrolls a list or drags a card doesn't look at what it passes.</summary>
    private static bool isDragging(InputManager input) =>
        input.Presses is [.., var press]
        && EventSystem.Current is var events && events.Exists()
        && ClickUtil.IsSloppy(press, events.DragThreshold)
        && UiEvents.Drag.FindHandler(press.Down.Hit?.Hit.Object).Exists();

    /// <summary>Of a stack the player sees one card.</summary>
    private static MozSource? cardOf(MozSource? source) =>
        source is { } looked && looked.Card.TryGetOne(out ArchetypeStack? stack) ? looked with { Card = stack.RenderComposition } : source;
}
