/*
 * Hands the base command a delete, an add and an update message, each null if its list is missing;
 * an empty list still makes one.
 */
using vantrel.content.messages;
using vrk.core.abilities;
using vrk.core.abilities.messages;

namespace vantrel.content.commands;

public sealed class UpdateAbilitiesCommand(AbilityContentData message) : UpdateDefinitionsCommand<AbilitiesProvider>(
    message.DeletedAbilities is { } deleted ? new DeleteAbilities { Abilities = deleted } : null,
    message.AddedAbilities is { } added ? new AddAbilities { Abilities = added } : null,
    message.UpdatedAbilities is { } updated ? new UpdateAbilities { Abilities = updated } : null);
