using vrk.core.data.async;
using vrk.core.match;

namespace vrk.core.abilities;

/// <summary>Where the definitions of abilities come from.</summary>
public interface IAbilitySource : IAsyncData<ReadOnlyVersionedMap<AbilityID, AbilityComponent>>, IVersionedModel, IAbilityFactory;
