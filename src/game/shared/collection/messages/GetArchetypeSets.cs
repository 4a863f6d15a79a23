using vrk.core.serverData;

namespace vantrel.collection.messages;

/// <summary>Asks for the <see cref="ArchetypeSet"/>s.</summary>
public sealed class GetArchetypeSets : CacheableDataRequest
{
    public override string DataType => "ArchetypeSets";
}
