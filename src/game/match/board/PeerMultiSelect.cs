/*
 * Reads the children of its entity's parent anew at each access, through ChildForwarder with an
 * optional filter and comparer.
 */
using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Stands for everything that lies where its own entity lies.</summary>
public sealed class PeerMultiSelect : Subscriber<EntityComponent>, IMultiSelect
{
    private IEntityComparer? sortBehaviour;
    private IEntityFilter? filterBehaviour;

    /// <summary>
    /// Empty while there is no model or it has no parent.
    /// </summary>
    public IReadOnlyList<EntityComponent> Selections => Model?.Parent is { } parent ? [.. ChildForwarder.Choose(parent.Children, filterBehaviour, sortBehaviour)] : [];

    protected override void OnCreated() => (sortBehaviour, filterBehaviour) = (this.GetMonoInterface<IEntityComparer>(), this.GetMonoInterface<IEntityFilter>());
}
