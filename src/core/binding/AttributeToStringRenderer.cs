using System.Globalization;

namespace vrk.core.binding;

/// <summary>Gives the value as a text to the <see cref="StringRenderer"/> on its object.</summary>
public class AttributeToStringRenderer : AttributeRenderer
{
    private StringRenderer stringRenderer = null!;

    protected override void OnCreated() => stringRenderer = GetComponent<StringRenderer>()!;

    protected override void start()
    {
        stringRenderer.RenderDefault();
        base.start();
    }

    protected override void Render(object? attrValue)
    {
        if (attrValue is null)
        {
            stringRenderer.RenderDefault();
        }
        else
        {
            stringRenderer.Render(TextOf(attrValue));
        }
    }

    private protected virtual string TextOf(object value) => Convert.ToString(value, CultureInfo.CurrentCulture) ?? "";
}

/// <summary>Gives the elements of a list, one after the other, to the <see cref="StringRenderer"/> on its object.</summary>
public class AttributeJoinListRenderer : AttributeToStringRenderer
{
    /// <summary>What stands between two elements.</summary>
    [Authored]
    private string? joinWith;

    private protected override string TextOf(object value) =>
        string.Join(joinWith, ElementsOf(value).Cast<object>().Select(base.TextOf));
}
