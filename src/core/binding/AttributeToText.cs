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

    protected override void dirtyUpdate()
    {
        var value = untypedAttribute!.ObjectValue;
        text.Value = format == "{0}" && value is string words ? words : string.Format(CultureInfo.CurrentCulture, format, value);
    }
}
