using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Gives all areas on its object the cards of a pile, in the order of the comparer there, if there is one.</summary>
public sealed class ChildListRenderer : Subscriber<EntityComponent>
{
    private SortedChildList childList = null!;

    protected override void start()
    {
        childList = new SortedChildList(this.GetMonoInterface<IEntityComparer>());
        CardAreas.Of(this, childList);
    }

    protected override void modelChanged() => childList.Entity = Model;
}
