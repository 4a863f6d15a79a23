/*
 * Turns an identifier and its attributes into an ability component.
 */
using vrk.core.attributes;
using vrk.core.match;

namespace vrk.core.abilities;

public interface IAbilityFactory
{
    AbilityComponent Create(AbilityID abilityID, ReadOnlyAttributes attributes);
}
