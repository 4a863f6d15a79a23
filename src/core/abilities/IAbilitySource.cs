using vrk.core.match;
using vrk.core.serverData;

namespace vrk.core.abilities;

/// <summary>Where the definitions of abilities come from.</summary>
public interface IAbilitySource : IAsyncData<ReadOnlyVersionedMap<AbilityID, AbilityComponent>>, IVersionedModel, IAbilityFactory;
