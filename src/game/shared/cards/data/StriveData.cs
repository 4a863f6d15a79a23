/*
 * Caches two flags that combine the card's own counters with the same data on its direct children.
 * Each public read goes through updated, which recalculates only when an attribute or a child has
 * changed. Asking a child for its version updates that child first, so changes deeper down travel
 * up to this one.
 */
using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>Whether a card, or something attached to it, has yet to reach a count before more happens, and will reach it now.</summary>
public sealed class StriveData(EntityComponent entity) : VersionedDataComponent
{
    public const string StriveWillTriggerVfxTag = "WillTriggerStrive";

    private readonly ChildrenData<StriveData> children = new(entity);
    private ulong ownVersion;
    private bool isActive;
    private bool willTrigger;

    public bool HasActiveStrive => updated().isActive;

    public bool StriveWillTrigger => updated().willTrigger;

    public override ulong Version => updated().countedVersion;

    /// <summary>
    /// Lets Version read the base value on what updated returns, since base can't be used through
    /// another expression.
    /// </summary>
    private ulong countedVersion => base.Version;

    public override DataComponent Clone() => new StriveData(entity);

    public override string ToString() =>
        $"{GetType().Name}\n  HasActiveStrive: {HasActiveStrive}\n  StriveWillTrigger: {StriveWillTrigger}";

    private StriveData updated()
    {
        var complete = entity.GetAttribute(VantrelAttributes.KeywordJComplete);
        var counters = entity.GetAttribute(VantrelAttributes.KeywordJCounters);
        var required = entity.GetAttribute(VantrelAttributes.KeywordJRequired);
        var tags = entity.GetAttribute(VantrelAttributes.VfxTags);
        var version = complete.Version + counters.Version + required.Version + tags.Version;

        // The children are checked at every call, so their stored versions stay current even when
        // the own attributes changed too.
        if (children.Update() | version != ownVersion)
        {
            ownVersion = version;
            markDirty();
            // With 3 required, a counter of 2 leaves 1 and is active, while 3 leaves 0 and isn't.
            // A missing number makes the comparison false.
            isActive = complete.Value != true && required.Value - counters.Value >= 1;
            willTrigger = isActive && tags.Value?.Contains(StriveWillTriggerVfxTag) == true;

            foreach (var child in children)
            {
                isActive |= child.HasActiveStrive;
                willTrigger |= child.StriveWillTrigger;
            }
        }

        return this;
    }
}
