using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Has the list on its object begin with what is on top of the stack.</summary>
public sealed class SortTopOfStackBehaviour : Component, IEntityComparer
{
    private SortTopOfStack? stackComparer;

    public ulong Version => comparer.Version + 1;

    private SortTopOfStack comparer => stackComparer ??= new SortTopOfStack(Finder.FindOrThrow<AnimationMatchData>().StackEffects);

    public int Compare(EntityComponent? x, EntityComponent? y) => comparer.Compare(x, y);
}
