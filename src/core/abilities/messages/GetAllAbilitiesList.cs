using vrk.core.data.async;

namespace vrk.core.abilities.messages;

/// <summary>Asks for the definitions of all abilities.</summary>
public sealed class GetAllAbilitiesList : CacheableDataRequest
{
    public override string DataType => "AbilityDefinitions";
}
