using vantrel.match.selection.input;
using vantrel.ui.cursor;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.hints;

/// <summary>The same for a card, a unit or a player on the board: the pointer shows whether they can be chosen now.</summary>
public sealed class CursorOnEntity : CursorOnHover
{
    protected override bool canBeUsed =>
        this.GetComponentOrThrow<SubscriptionProvider>().Data?.TryGetOne<EntityComponent>() is { } entity
        && Finder.TryFind(out Selection? selection) && SelectableEntities.IsMeant(entity, selection.CurrentOffer);
}
