using vrk.core.serverData;

namespace vantrel.match.tips;

/// <summary>Asks for the tips that players read while they wait for a match.</summary>
public sealed class VantrelGetQueueTips : CacheableDataRequest
{
    public override string DataType => "VantrelQueueTips";
}
