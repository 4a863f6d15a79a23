using System.Collections;
using vrk.core.attributes;

namespace vrk.core.binding;

/// <summary>Hands the value of one attribute of its data on, whenever it is another one.</summary>
public abstract class AttributeRenderer : Subscriber
{
    [Authored]
    private AttributeKey attribute = new();

    private BaseAttribute? attr;
    private object? lastAttrValue;

    /// <summary>The attribute's version when its value was last read: reading one that is a number takes memory.</summary>
    private ulong? readVersion;

    protected override void dataChanged()
    {
        base.dataChanged();
        var attributes = Data?.TryGetOne<AttributeDataComponent>();
        attr = attributes?.GetAttribute(attribute);
        readVersion = null;

        if (attributes is null)
        {
            Render(null);
        }
    }

    protected override void update()
    {
        base.update();
        var version = attr?.Version ?? 0;

        if (version == readVersion)
        {
            return;
        }

        readVersion = version;
        var value = attr?.ObjectValue;

        if (!Equals(value, lastAttrValue))
        {
            lastAttrValue = value;
            Render(value);
        }
    }

    /// <param name="attrValue">The value; null if there is none.</param>
    protected abstract void Render(object? attrValue);

    /// <summary>The elements of a value that must be a list.</summary>
    private protected IEnumerable ElementsOf(object value) =>
        value as IEnumerable ?? throw new ArgumentException($"Attribute {attr!.Name} isn't enumerable");
}
