using vrk.core.serverData;

namespace vrk.core.abilities;

/// <summary>Asks for the definitions of all abilities.</summary>
public sealed class GetAllAbilitiesList : CacheableDataRequest
{
    public override string DataType => "AbilityDefinitions";
}
