/*
 * Watches one attribute of the model, picked by key, and passes its value to a scene event. When
 * the model changes, modelChanged looks the attribute up once; update then compares version
 * numbers and calls attributeChanged only when they differ. The two sealed classes fix the type
 * and replace null before invoking their event.
 */
using vrk.core.attributes;

namespace vrk.core.match;

/// <summary>Tells what one attribute of something in a match is, and whenever it changes.</summary>
/// <typeparam name="T">The attribute's type. Numbers are null where there are none.</typeparam>
public abstract class EventsForEntityAttributeChanged<T> : Subscriber<EntityComponent>
{
    /// <summary>The attribute's key.</summary>
    [Authored]
    private int attributeKey;

    private Attribute<T>? attribute;
    private ulong attributeVersion;

    protected abstract void attributeChanged(T? value);

    protected override void modelChanged()
    {
        attribute = Model!.GetAttribute(attributeKey) as Attribute<T>;
        // Forgets the previous entity's version, so the next update reports the new attribute even
        // if both versions happen to be equal.
        attributeVersion = 0;

        if (attribute is null)
        {
            Log.Error($"Attribute {attributeKey} is not an attribute of type {typeof(T).Name}.", this);
        }
    }

    protected override void update()
    {
        if (attribute is not null && attribute.Version != attributeVersion)
        {
            attributeVersion = attribute.Version;
            attributeChanged(attribute.Value);
        }
    }
}

public sealed class EventsForEntityIntAttributeChanged : EventsForEntityAttributeChanged<int?>
{
    [Authored]
    private SceneEvent<int> onAttributeChanged { get; } = new();

    /// <summary>
    /// An int attribute without a value arrives as 0, so listeners can't tell the two apart.
    /// </summary>
    protected override void attributeChanged(int? value) => onAttributeChanged.Invoke(value ?? 0);
}

public sealed class EventsForEntityStringAttributeChanged : EventsForEntityAttributeChanged<string>
{
    [Authored]
    private SceneEvent<string> onAttributeChanged { get; } = new();

    protected override void attributeChanged(string? value) => onAttributeChanged.Invoke(value ?? "");
}
