using vantrel.collection.messages;
using vrk.core.ids;
using vrk.core.serverData;

namespace vantrel.collection;

/// <summary>Knows the archetypes that the server has put together, by the name of the group.</summary>
[LoadedAtSignIn]
public sealed class ArchetypeSetProvider : ServerData<AllArchetypeSetsFound>
{
    private readonly Dictionary<WrappedID, ArchetypeSet> all = [];

    /// <summary>Empty until they are loaded.</summary>
    public IReadOnlyDictionary<WrappedID, ArchetypeSet> All => all;

    protected override void ask() => session.Write(new GetArchetypeSets());

    protected override void take(AllArchetypeSetsFound answer)
    {
        all.Clear();

        foreach (var set in answer.ArchetypeSets)
        {
            all[set.ID] = set;
        }
    }

    protected override void forget() => all.Clear();
}
