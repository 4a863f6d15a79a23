using vrk.engine.drawing;

namespace vantrel.match.hud;

/// <summary>Shows what a press of the big button means: it has a look for each <see cref="ButtonColor"/>.</summary>
public sealed class PhaseButtonColor : Component
{
    /// <summary>In the order of the colours.</summary>
    [Authored]
    private SceneObject[] looks = [];

    /// <summary>The words' colours, in the same order.</summary>
    [Authored]
    private Color[] tints = [];

    [Authored]
    private Text label = null!;

    /// <summary>Lies over the button while the player points at it, unless there is nothing to press.</summary>
    [Authored]
    private SceneObject glow = null!;

    /// <summary>Names what does the same for those who don't point.</summary>
    [Authored]
    private SceneObject controllerHint = null!;

    public ButtonColor CurrentColor { get; private set; } = ButtonColor.Grey;

    public void SetColor(ButtonColor color)
    {
        CurrentColor = color;

        for (var i = 0; i < looks.Length; i++)
        {
            looks[i].SetActive(i == (int)color);
        }

        label.Tint = tints[(int)color];
        controllerHint.SetActive(color != ButtonColor.Grey);
    }

    public void ShowGlow(bool isPointedAt) => glow.SetActive(isPointedAt && CurrentColor is not (ButtonColor.Grey or ButtonColor.TauntUnselectable));
}
