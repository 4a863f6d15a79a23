using vantrel.match.state;
using vrk.core.match;
using vrk.core.pooling;

namespace vantrel.match.board;

/// <summary>Puts first what the newest effect on the stack comes from. All else keeps its order.</summary>
public sealed class SortTopOfStack(StackEffects? stack) : IEntityComparer
{
    private ulong cachedStackVersion;

    /// <summary>Null while nothing waits.</summary>
    public EntityID? TopOfStack
    {
        get
        {
            if (stack is not null && stack.Version != cachedStackVersion)
            {
                cachedStackVersion = stack.Version;
                using var sources = PooledList<EntityID>.Get();
                stack.GetSources(sources);
                field = sources.Count > 0 ? sources[^1] : null;
            }

            return field;
        }
    }

    public ulong Version => Versions.Of(stack) + 1;

    public int Compare(EntityComponent? x, EntityComponent? y) => isTop(y).CompareTo(isTop(x));

    private bool isTop(EntityComponent? entity) => entity is not null && entity.EntityID == TopOfStack;
}
