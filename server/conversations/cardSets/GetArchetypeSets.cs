using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.cardSets;

/// <summary>Asks for the sets in which cards appeared.</summary>
internal sealed class GetArchetypeSets : CachedDataRequest
{
    private static readonly DataSet sets = new("ArchetypeSets", ("all", new AllArchetypeSetsFound([])));

    protected override DataSet Data => sets;
}

internal sealed record AllArchetypeSetsFound(object[] ArchetypeSets);
