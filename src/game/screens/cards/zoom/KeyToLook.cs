using vrk.core.input.modules;
using vrk.core.ui.space;
using vrk.core.zoom;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.cards.zoom;

/// <summary>
/// Stands on the upper edge of the card on which the player's keys are and names the one that shows more of it, unless the screen has a
/// <see cref="LookSign"/>.
/// </summary>
public sealed class KeyToLook : Component
{
    /// <summary>How far it reaches into the card, on the canvas.</summary>
    private const float overlap = 8;

    [Authored]
    private Canvas canvas = null!;

    [Authored]
    private SceneObject sign = null!;

    protected override void OnDisabled() => sign.SetActive(false);

    /// <summary>After lists have found out where the player is.</summary>
    protected override void OnLateFrame()
    {
        var selected = MozPointer.IsAsked || Finder.TryFind<LookSign>(out _) ? null : MozPointer.FindSelected<IMozSource>();
        var source = selected.Exists() ? selected.CurrentMozSource : null;
        sign.SetActive(source is not null);

        if (source is { } shown)
        {
            var card = MozUtil.ScreenRectToCanvasRect(shown.Rect, canvas);
            sign.Transform.LocalPosition = new Vector3(card.XMax, card.YMax - overlap, 0);
        }
    }
}
