/*
 * Reduces a list attribute to true or false: the base class calls Render when the value differs,
 * and the search's result goes to the BooleanRenderer.
 */
using System.Globalization;

namespace vrk.core.binding;

/// <summary>Tells the <see cref="BooleanRenderer"/> on its object whether a list has a certain element.</summary>
public class AttributeListContainsStringRenderer : AttributeRenderer
{
    /// <summary>The element, as a text.</summary>
    [Authored]
    private string value = "";

    private BooleanRenderer booleanRenderer = null!;

    protected override void OnCreated() => booleanRenderer = GetComponent<BooleanRenderer>()!;

    protected override void start()
    {
        // A value that is null from the outset equals the base's initial last value and isn't
        // handed on, so the default must show here.
        booleanRenderer.RenderDefault();
        base.start();
    }

    protected override void Render(object? attrValue)
    {
        if (attrValue is null)
        {
            booleanRenderer.RenderDefault();
        }
        else
        {
            booleanRenderer.Render(contains(attrValue));
        }
    }

    private bool contains(object list)
    {
        foreach (var element in ElementsOf(list))
        {
            // The invariant culture makes 1.5 match "1.5" on every system; case counts.
            if (Convert.ToString(element, CultureInfo.InvariantCulture) == value)
            {
                return true;
            }
        }

        return false;
    }
}
