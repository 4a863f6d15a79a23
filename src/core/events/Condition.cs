namespace vrk.core.events;

/// <summary>Something that may hold for an item.</summary>
public abstract class Condition<T> : Component
{
    public abstract bool Matches(T item);
}
