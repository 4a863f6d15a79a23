using vrk.core.match;

namespace vantrel.match.board;

/// <summary>Gives the area on its object the cards of a pile, in their order.</summary>
public sealed class ChildrenToListCardArea : VersionedSubscriber<EntityComponent>
{
    private ListCardArea area = null!;

    protected override void start() => area = this.GetComponentOrThrow<ListCardArea>();

    protected override void dirtyUpdate()
    {
        area.Cards ??= new VersionedList<DataComposition>();
        area.Cards.Clear();

        foreach (var child in Model!.Children)
        {
            area.Cards.Add(child.Composition!);
        }
    }
}
