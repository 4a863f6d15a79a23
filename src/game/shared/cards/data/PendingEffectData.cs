using System.Globalization;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>Whether an effect that happens once, when a unit first does something, is still to come on a unit or on what is attached to it.</summary>
/// <typeparam name="T">The subclass.</typeparam>
/// <param name="entity">The unit or its ability.</param>
/// <param name="definition">How often the unit's own effect has happened. Without a value it has none.</param>
public abstract class PendingEffectData<T>(EntityComponent entity, AttributeDefinition<int?> definition) : VersionedDataComponent
    where T : PendingEffectData<T>
{
    private ChildrenData<T> children = new(entity);
    private bool isPendingOnChild;

    public override ulong Version
    {
        get
        {
            update();
            return base.Version + count.Version;
        }
    }

    protected bool isPending
    {
        get
        {
            update();
            return count.Value == 0 || isPendingOnChild;
        }
    }

    private Attribute<int?> count => entity.GetAttribute(definition);

    public sealed override DataComponent Clone()
    {
        var clone = (PendingEffectData<T>)base.Clone();
        clone.children = new(entity);
        return clone;
    }

    public sealed override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{GetType().Name}: {count.Value ?? 0}");

    private void update()
    {
        if (!children.Update())
        {
            return;
        }

        markDirty();
        isPendingOnChild = false;

        foreach (var child in children)
        {
            isPendingOnChild |= child.isPending;
        }
    }
}
