using vantrel.server.conversations.cachedData;
using vantrel.server.wire;

namespace vantrel.server.conversations.abilities;

/// <summary>Asks for the abilities that cards can have.</summary>
internal sealed class GetAllAbilitiesList : CachedDataRequest
{
    private static readonly DataSet abilities = new(
        "AbilityDefinitions",
        ("attack", new AllAbilitiesFound([ability("2f0f6b0e-6f0c-4b52-9e1d-3a7c5c1d0a01", "ability.swift"), ability("2f0f6b0e-6f0c-4b52-9e1d-3a7c5c1d0a02", "ability.piercing")])),
        ("defence", new AllAbilitiesFound([ability("2f0f6b0e-6f0c-4b52-9e1d-3a7c5c1d0b01", "ability.guard")])));

    protected override DataSet Data => abilities;

    private static object[] ability(string id, string name) => [id, new[] { new GameAttribute(GameAttribute.NameKey, name) }];
}

/// <param name="Abilities">Pairs of an identifier and the attributes.</param>
internal sealed record AllAbilitiesFound(object[][] Abilities);
