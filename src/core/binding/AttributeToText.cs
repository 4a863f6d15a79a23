using System.Globalization;
using vrk.engine.drawing;

namespace vrk.core.binding;

/// <summary>Writes an attribute into the text on its object.</summary>
public class AttributeToText : AttributeSubscriber
{
    /// <summary>What to write, with {0} for the value.</summary>
    [Authored]
    private string format = "{0}";

    private Text text = null!;

    protected override void OnCreated() => text = this.GetComponentOrThrow<Text>();

    protected override void dirtyUpdate() =>
        text.Value = string.Format(CultureInfo.CurrentCulture, format, untypedAttribute!.ObjectValue);
}
