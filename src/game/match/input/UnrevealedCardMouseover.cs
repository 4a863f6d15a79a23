using vantrel.cards.data;
using vrk.core.input.presses;
using vrk.engine.drawing;

namespace vantrel.match.input;

/// <summary>Lets a card that lies face down glow while the player points at it.</summary>
public sealed class UnrevealedCardMouseover : Subscriber
{
    [Authored]
    private Group glow = null!;

    /// <summary>How much of the glow comes or goes in a second.</summary>
    [Authored]
    private float heatSpeed = 3;

    private InputManager? input;

    protected override void start() => glow.SetActive(false);

    protected override void update()
    {
        var isMeant = Data?.TryGetOne<RevealedComponent>() is not { Revealed: true }
            && (input.Exists() || Finder.TryFind(out input)) && input.Cursor is { } cursor && cursor.Contains(Transform);

        // A card that rests costs nothing.
        if (isMeant || glow.Object.ActiveSelf)
        {
            glow.SetActive(true);
            glow.Opacity = Math.Clamp(glow.Opacity + ((isMeant ? heatSpeed : -heatSpeed) * Time.Delta), 0, 1);
            glow.SetActive(glow.Opacity > 0);
        }
    }
}
