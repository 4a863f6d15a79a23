using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.effects;

/// <summary>Tells whoever wants to know that an attribute of something on the board is about to change, as far as it is shown.</summary>
public sealed class AttributeModificationRegistrar : Component
{
    /// <summary>Is called right before the change.</summary>
    /// <param name="entity">What changes.</param>
    /// <param name="attribute">As it will be.</param>
    /// <param name="before">Its value until now.</param>
    public delegate void Listener(EntityID entity, BaseAttribute attribute, object? before);

    private readonly Dictionary<int, Listener?> listeners = [];

    /// <param name="attributeName">The attribute's key.</param>
    /// <param name="callback">Until it is taken back.</param>
    public void ListenForChangesOfType(int attributeName, Listener callback) =>
        listeners[attributeName] = listeners.GetValueOrDefault(attributeName) + callback;

    public void UnListenForChangesOfType(int attributeName, Listener callback)
    {
        if (!listeners.ContainsKey(attributeName))
        {
            Log.Warning("Tried to unlisten for something you weren't listening for!", this);
            return;
        }

        listeners[attributeName] -= callback;
    }

    public void AttributeModified(EntityID entity, BaseAttribute attribute, object? before) =>
        listeners.GetValueOrDefault(attribute.Name)?.Invoke(entity, attribute, before);
}
