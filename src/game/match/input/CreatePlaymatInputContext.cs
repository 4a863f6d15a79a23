using vantrel.match.state;
using vrk.core.input.contexts;
using vrk.core.match;
using vrk.engine.ui;

namespace vantrel.match.input;

/// <summary>
/// Lets keys and gamepads reach the cards of a match. They begin with the player's own hand, go on with the own field and then the
/// opponent's, each from its first place on.
/// </summary>
public sealed class CreatePlaymatInputContext : CreateHeirarchicalInputContext
{
    private readonly Dictionary<Selectable, EntityComponent> registeredEntitySelectables = [];
    private readonly List<Selectable> prioritized = [];

    /// <summary>The context has the list itself, so that it follows when the list is made anew.</summary>
    protected override List<Selectable> prioritizedSelectables
    {
        get
        {
            prioritize();
            return prioritized;
        }
    }

    public void RegisterEntitySelectable(Selectable selectable, EntityComponent entity)
    {
        if (!registeredEntitySelectables.TryAdd(selectable, entity))
        {
            var other = registeredEntitySelectables[selectable].EntityID;
            Log.Error($"Trying to register selectable for entity {entity.EntityID} when it is already registered for {other}.", this);
        }
    }

    public void UnregisterEntitySelectable(Selectable selectable) => registeredEntitySelectables.Remove(selectable);

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();
        prioritize();
    }

    private void prioritize()
    {
        var entities = Finder.TryFind(out AnimationMatchData? match) ? match.Entities : null;
        prioritized.Clear();
        prioritized.AddRange(registeredEntitySelectables
            .OrderBy(card => rank(entities, card.Value.Parent))
            .ThenBy(static card => card.Value.Parent?.EntityID)
            .ThenBy(static card => placeOf(card.Value))
            .Select(static card => card.Key));
    }

    private static int rank(VantrelEntities? entities, EntityComponent? pile) =>
        pile is null || entities is null ? 4
        : pile == entities.Player1.Hand ? 1
        : pile == entities.Player1.Field ? 2
        : pile == entities.Player2.Field ? 3
        : 4;

    private static int placeOf(EntityComponent card) => card.Parent is { Children: var siblings } ? siblings.IndexOf(card) : 0;
}
