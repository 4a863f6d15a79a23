using System.Diagnostics.CodeAnalysis;
using vrk.core.attributes;

namespace vrk.core.binding;

/// <summary>
/// A view of one attribute of its data, which renders whenever the attribute has changed. Data without the attribute leaves it
/// with the one that it has.
/// </summary>
public abstract class AttributeSubscriber : Subscriber
{
    [Authored]
    private int attributeKey;

    /// <summary>The version that was last rendered; 0 for none.</summary>
    private ulong cached;

    protected BaseAttribute? untypedAttribute { get; private set; }

    protected virtual ulong version => untypedAttribute!.Version;

    protected override void dataChanged()
    {
        base.dataChanged();
        var found = Data?.TryGetOne<AttributeDataComponent>()?.GetAttribute(attributeKey);

        if (found != untypedAttribute && modelIsValid(found))
        {
            untypedAttribute = found;
            cached = 0;
            modelChanged();
        }
    }

    protected override void update()
    {
        base.update();

        if (modelIsValid(untypedAttribute) && version is var current && current != cached)
        {
            cached = current;
            dirtyUpdate();
        }
    }

    protected virtual bool modelIsValid([NotNullWhen(true)] BaseAttribute? attribute) => attribute is not null;

    /// <summary>Another attribute came. It is rendered in the next per-frame step.</summary>
    protected virtual void modelChanged()
    {
    }

    /// <summary>Shows the attribute as it is now.</summary>
    protected abstract void dirtyUpdate();
}

/// <inheritdoc/>
/// <typeparam name="T">The type of its values. Attributes of other types don't count.</typeparam>
public abstract class AttributeSubscriber<T> : AttributeSubscriber
{
    protected Attribute<T>? typedAttribute => untypedAttribute as Attribute<T>;

    protected override bool modelIsValid([NotNullWhen(true)] BaseAttribute? attribute) => attribute is Attribute<T>;
}
