using vrk.core.decks;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.answers;

/// <summary>Makes all that the client says of the player's choices, ready to be written. Answers name the number of their offer.</summary>
public static class Outgoing
{
    /// <param name="offer">What was asked.</param>
    /// <param name="entity">Null to choose nothing.</param>
    /// <param name="targets">One for each step that the player has made.</param>
    public static object SelectionWithTargets(SelectionMessage offer, EntityID? entity, TargetResponse[] targets) => message(
        nameof(SelectionWithTargets),
        ("gameID", offer.GameID?.ToString()),
        ("selection", entity is null ? null : map(("entityID", entity.ToString()), ("targetResponses", targets))),
        ("counter", offer.Counter));

    /// <inheritdoc cref="SelectionWithTargets"/>
    public static object SelectionWithTargetsAndActions(SelectionMessage offer, EntityID? entity, AbilityID? action, TargetResponse[] targets) => message(
        nameof(SelectionWithTargetsAndActions),
        ("gameID", offer.GameID?.ToString()),
        ("selection", entity is null ? null : new object[] { new[] { entity.ToString(), action?.ToString() }, targets }),
        ("counter", offer.Counter));

    /// <param name="offer">What was asked.</param>
    /// <param name="chosen">The targets of each thing that has any.</param>
    public static object MultipleSelectionWithTargets(SelectionMessage offer, IReadOnlyDictionary<EntityID, EntityID[]> chosen) => message(
        nameof(MultipleSelectionWithTargets),
        ("gameID", offer.GameID?.ToString()),
        ("selection", new OrderedDictionary<EntityID, EntityID[]>(chosen)),
        ("counter", offer.Counter));

    public static object GameMulliganChoice(SelectionMessage offer, bool mulligan) =>
        message(nameof(GameMulliganChoice), ("gameID", offer.GameID?.ToString()), ("mulligan", mulligan), ("counter", offer.Counter));

    /// <param name="offer">What was asked.</param>
    /// <param name="choice">Which of the options; -1 for none.</param>
    public static object CustomChoice(SelectionMessage offer, int choice) =>
        message("GameCustomChoice", ("gameID", offer.GameID?.ToString()), ("selection", choice), ("counter", offer.Counter));

    /// <param name="offer">What was asked.</param>
    /// <param name="choice">Which of the options; null for none.</param>
    /// <param name="targets">One for each step that the player has made.</param>
    public static object CustomChoiceWithTargets(SelectionMessage offer, int? choice, TargetResponse[] targets) => message(
        nameof(CustomChoiceWithTargets),
        ("GameID", offer.GameID?.ToString()),
        ("Counter", offer.Counter),
        ("Selection", choice is { } index ? new object[] { index, targets } : null));

    /// <summary>Told while the player still chooses, so that the opponent sees it.</summary>
    public static object DeclareAttacker(GameID? game, EntityID attacker, EntityID defender) => message(
        nameof(DeclareAttacker), ("gameID", game?.ToString()), ("attackerID", attacker.ToString()), ("defenderID", defender.ToString()));

    public static object ClearAttacker(GameID? game, EntityID attacker) =>
        message(nameof(ClearAttacker), ("gameID", game?.ToString()), ("attackerID", attacker.ToString()));

    /// <inheritdoc cref="DeclareAttacker"/>
    public static object DeclareDefender(GameID? game, EntityID defender, EntityID attacker) => message(
        nameof(DeclareDefender), ("gameID", game?.ToString()), ("defenderID", defender.ToString()), ("attackerID", attacker.ToString()));

    public static object ClearDefender(GameID? game, EntityID defender) =>
        message(nameof(ClearDefender), ("gameID", game?.ToString()), ("defenderID", defender.ToString()));

    /// <summary>The player fights nobody after all. The server makes the earlier offer again.</summary>
    public static object BacktrackCombatSelection(GameID? game) => message(nameof(BacktrackCombatSelection), ("gameID", game?.ToString()));

    public static object SideboardSelection(SelectionMessage offer, bool ready, bool goingFirst) => message(
        nameof(SideboardSelection), ("gameID", offer.GameID?.ToString()), ("ready", ready), ("first", goingFirst), ("counter", offer.Counter));

    public static object SideboardSelectionDeckSaved(SelectionMessage offer, SerializableDeck deck) =>
        message(nameof(SideboardSelectionDeckSaved), ("gameID", offer.GameID?.ToString()), ("deck", deck), ("counter", offer.Counter));

    private static OrderedDictionary<string, object?> message(string name, params ReadOnlySpan<(string Key, object? Value)> values) =>
        map(("name", name), ("value", map(values)));

    private static OrderedDictionary<string, object?> map(params ReadOnlySpan<(string Key, object? Value)> values)
    {
        var map = new OrderedDictionary<string, object?>(values.Length);

        foreach (var (key, value) in values)
        {
            map.Add(key, value);
        }

        return map;
    }
}
