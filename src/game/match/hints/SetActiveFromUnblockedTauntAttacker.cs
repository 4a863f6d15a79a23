/*
 * Switches a set of objects on while the unit of the current data is in either list of unblocked
 * taunt attackers, ground or flying, which update asks TauntSelectionStatus for anew each time.
 */
using vantrel.match.selection.combat;
using vrk.core.match;

namespace vantrel.match.hints;

/// <summary>Shows objects on attackers who have to be blocked before anybody else, until they are.</summary>
public sealed class SetActiveFromUnblockedTauntAttacker : Subscriber
{
    [Authored]
    private SceneObject[] itemsToSet = [];

    private TauntSelectionStatus? taunts;
    private EntityID? unit;

    protected override void start() => Finder.TryFind(out taunts);

    protected override void dataChanged() => unit = Data!.TryGetOne<EntityComponent>()?.EntityID;

    protected override void update()
    {
        // The null check has to come before isIn, which takes unit for granted. Without a status
        // or a unit the objects are switched off.
        var isFirst = taunts.Exists() && unit is not null && isIn(taunts.CurrentlyUnblockedGroundTauntAttackers, taunts.CurrentlyUnblockedFlyingTauntAttackers);

        foreach (var item in itemsToSet)
        {
            item.SetActive(isFirst);
        }
    }

    private bool isIn(IReadOnlyList<EntityID> ground, IReadOnlyList<EntityID> flying) =>
        (ground.Count > 0 && ground.Contains(unit!)) || (flying.Count > 0 && flying.Contains(unit!));
}
