using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection;

/// <summary>Tells whether the player can choose any card of a pile, for piles whose cards aren't seen one by one.</summary>
public sealed class EventsForAnyEntitiesAvailableInSelection : Subscriber<EntityComponent>
{
    private Selection? selection;
    private (ISelectionNode? Choice, ulong Pile) seenFor;
    private bool? lastSeenAnyAvailable;

    [Authored]
    private SceneEvent<bool> onAnyAvailableStateChange { get; } = new();

    protected override void modelChanged() => lastSeenAnyAvailable = null;

    protected override void update()
    {
        var now = (Choice: selection.Exists() || Finder.TryFind(out selection) ? selection.CurrentChoice : null, Pile: Model!.Version);

        if (lastSeenAnyAvailable is not null && now == seenFor)
        {
            return;
        }

        seenFor = now;
        var isAny = now.Choice is IEntityListSelection choice && hasAny(Model, choice);

        if (isAny != lastSeenAnyAvailable)
        {
            lastSeenAnyAvailable = isAny;
            onAnyAvailableStateChange.Invoke(isAny);
        }
    }

    /// <summary>By itself, since a lambda would take memory in every frame.</summary>
    private static bool hasAny(EntityComponent pile, IEntityListSelection choice)
    {
        foreach (var card in pile.Children)
        {
            if (choice.AvailableSelections.Contains(card.EntityID))
            {
                return true;
            }
        }

        return false;
    }
}
