/*
 * Reads two components from the same data, either of which may be missing, and joins them into one
 * text with one tint before it raises the event.
 */
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.match.effects.amounts;

/// <summary>Writes how a target's strength and health will change, like "+1/-2".</summary>
public sealed class StatChangeAmountDisplay : Subscriber
{
    [Authored]
    private Text textField = null!;

    [Authored]
    private Color positiveColor = new(0, 1, 0);

    /// <summary>As soon as one of them sinks.</summary>
    [Authored]
    private Color negativeColor = new(1, 0, 0);

    [Authored]
    private SceneEvent onHaveData = new();

    protected override void dataChanged()
    {
        var (strength, health) = (Data?.TryGetOne<StrengthAmountComponent>(), Data?.TryGetOne<HealthAmountComponent>());

        // With neither there, text and tint stay as they were and no event is raised.
        if (strength is null && health is null)
        {
            return;
        }

        // A missing half counts as 0, so strength 2 alone gives "+2/+0".
        var (s, h) = (strength?.Value ?? 0, health?.Value ?? 0);
        textField.Value = string.Create(CultureInfo.CurrentCulture, $"{s:+0;-0;+0}/{h:+0;-0;+0}");
        textField.Tint = s < 0 || h < 0 ? negativeColor : positiveColor;
        onHaveData.Invoke();
    }
}
