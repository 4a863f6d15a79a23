using vrk.core.match;
using vrk.core.pooling;

namespace vantrel.match.board;

/// <summary>What lies in a pile. It brings itself up to date whenever somebody asks for its version.</summary>
/// <param name="comparer">Null to keep the pile's own order.</param>
public sealed class SortedChildList(IEntityComparer? comparer) : VersionedList<DataComposition>
{
    private ulong cachedEntityVersion;
    private ulong cachedComparerVersion;

    public EntityComponent? Entity
    {
        get;
        set
        {
            field = value;
            cachedEntityVersion = 0;
        }
    }

    public override ulong Version
    {
        get
        {
            update();
            return base.Version;
        }
    }

    private ulong comparerVersion => comparer.Exists() ? comparer.Version : 0;

    private void update()
    {
        if (Entity is null || (Entity.Version == cachedEntityVersion && comparerVersion == cachedComparerVersion))
        {
            return;
        }

        (cachedEntityVersion, cachedComparerVersion) = (Entity.Version, comparerVersion);
        using var all = PooledList<EntityComponent>.Get();
        all.AddRange(Entity.Children);

        // Equal cards must not change places, or hands would jump.
        Set((comparer.Exists() ? all.Order(comparer) : all.AsEnumerable()).Select(static card => card.Composition!));
    }
}
