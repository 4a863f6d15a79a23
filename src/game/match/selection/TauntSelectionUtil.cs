/*
 * Reads an entity's composition for what decides blocking; a missing entity, composition or piece
 * of data gives false.
 */
using vantrel.cards.data;
using vrk.core.match;

namespace vantrel.match.selection;

/// <summary>Knows the keywords on which it depends who has to block whom.</summary>
public static class TauntSelectionUtil
{
    private const string taunt = "BattleSkillH";

    /// <summary>
    /// The keyword alone isn't enough: without status data, or with CannotFly among the suppressed
    /// effects, the unit counts as one on the ground.
    /// </summary>
    public static bool EntityIsFlying(EntityComponent? entity) =>
        entity?.Composition?.TryGetOne<CardTextLookup>()?.Keywords.HasKeyword("Flying") == true
        && entity.Composition.TryGetOne<CardStatusData>() is { } status
        && !status.SuppressEffects.Contains("CannotFly");

    public static bool EntityIsUnblockable(EntityComponent? entity) =>
        entity?.Composition?.TryGetOne<HangerData>()?.Keywords.Contains("Unblockable") == true;

    public static bool EntityHasTaunt(EntityComponent? entity) => entity?.Composition?.TryGetOne<CardTextLookup>()?.Keywords.HasKeyword(taunt) == true;
}
