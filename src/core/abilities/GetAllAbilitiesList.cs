using vrk.core.serverData;

namespace vrk.core.abilities;

/// <summary>Asks for the definitions of all abilities.</summary>
public sealed class GetAllAbilitiesList : CacheableDataRequest
{
    /// <inheritdoc cref="DataType"/>
    public const string Kind = "AbilityDefinitions";

    public override string DataType => Kind;
}
