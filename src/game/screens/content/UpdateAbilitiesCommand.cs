/*
 * Splits one ability message into up to three: one to delete, one to add and one to update, with
 * null for each list that is absent.
 */
using vantrel.content.messages;
using vrk.core.abilities;

namespace vantrel.content;

public sealed class UpdateAbilitiesCommand(AbilityContentData message) : UpdateDefinitionsCommand<AbilitiesProvider>(
    message.DeletedAbilities is { } deleted ? new DeleteAbilities { Abilities = deleted } : null,
    message.AddedAbilities is { } added ? new AddAbilities { Abilities = added } : null,
    message.UpdatedAbilities is { } updated ? new UpdateAbilities { Abilities = updated } : null);
