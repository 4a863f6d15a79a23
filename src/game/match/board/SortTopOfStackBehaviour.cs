using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Has the list on its object begin with what the newest effect on the stack comes from.</summary>
public class SortTopOfStackBehaviour : Component, IEntityComparer
{
    private SortTopOfStack? stackComparer;

    public SortTopOfStack StackComparer => stackComparer ??= new SortTopOfStack(Finder.FindOrThrow<AnimationMatchData>().StackEffects);

    public virtual ulong Version => StackComparer.Version + 1;

    public virtual int Compare(EntityComponent? x, EntityComponent? y) => StackComparer.Compare(x, y);
}
