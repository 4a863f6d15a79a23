using vrk.core.attributes;
using vrk.core.match;

namespace vrk.core.abilities;

/// <summary>Gives each ability a data object of its own.</summary>
public sealed class BasicAbilityFactory : IAbilityFactory
{
    public AbilityComponent Create(AbilityID abilityID, ReadOnlyAttributes attributes) =>
        new DataComposition(1).Add(new AbilityComponent(abilityID, attributes));
}
