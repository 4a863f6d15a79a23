/*
 * Puts the model's value into the text, in the current culture's format and the authored tint, and
 * only then raises the event, so that listeners find the text already written.
 */
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.match.effects.amounts;

/// <summary>Writes how much damage a target will take.</summary>
public sealed class DamageAmountDisplay : Subscriber<DamageAmountComponent>
{
    [Authored]
    private Text textField = null!;

    [Authored]
    private Color color = new(1, 0, 0);

    [Authored]
    private SceneEvent onHaveData = new();

    protected override void modelChanged()
    {
        (textField.Value, textField.Tint) = (Model!.Value.ToString(CultureInfo.CurrentCulture), color);
        onHaveData.Invoke();
    }
}
