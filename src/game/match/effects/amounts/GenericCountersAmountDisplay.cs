/*
 * Fills the authored format with the model's value, tints the text and only then raises the event,
 * so that listeners find it written.
 */
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.match.effects.amounts;

/// <summary>Writes how often something happens to a target.</summary>
public sealed class GenericCountersAmountDisplay : Subscriber<GenericCountersComponent>
{
    [Authored]
    private Text textField = null!;

    [Authored]
    private Color color = new(1, 0, 0);

    /// <summary>
    /// A value of 3 gives "x3"; a placeholder other than {0} would throw a FormatException.
    /// </summary>
    [Authored]
    private string textFormatString = "x{0}";

    [Authored]
    private SceneEvent onHaveData = new();

    protected override void modelChanged()
    {
        (textField.Value, textField.Tint) = (string.Format(CultureInfo.CurrentCulture, textFormatString, Model!.Value), color);
        onHaveData.Invoke();
    }
}
