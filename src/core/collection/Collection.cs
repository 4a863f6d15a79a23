using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.serverData;

namespace vrk.core.collection;

/// <summary>How many copies the player owns of each card and anything else. A service of the scene, empty until it is loaded.</summary>
[LoadedAtSignIn]
public sealed class Collection : DataProvider, IAsyncData<IReadOnlyDictionary<ArchetypeID, CardCount>>, IConnectedService
{
    private static readonly Dictionary<ArchetypeID, CardCount> none = [];
    private ICollectionSource? source;

    public override bool Initialized => source is { Initialized: true };

    public override ulong Version => base.Version + Versions.Of(source);

    public IReadOnlyDictionary<ArchetypeID, CardCount> CardCounts => Source.Initialized ? Source.CardCounts : none;

    public IReadOnlyDictionary<ArchetypeID, CardCount> Data => CardCounts;

    private ICollectionSource Source => source ?? throw new InvalidOperationException("Source not set");

    public static Collection Find() => Finder.FindOrThrow<Collection>();

    void IConnectedService.Connect(SessionProvider session) => SetSource(new ZarnCollectionSource(session));

    /// <summary>Sets the source, in place of an earlier one.</summary>
    public void SetSource(ICollectionSource newSource) => source = newSource;

    public void Request() => Source.Request();

    public int GetTotalCount(ArchetypeID archetypeID) => countOf(archetypeID).Total;

    public int GetTradeableCount(ArchetypeID archetypeID) => countOf(archetypeID).Tradable;

    public int GetNontradableCount(ArchetypeID archetypeID) => countOf(archetypeID).Nontradable;

    private CardCount countOf(ArchetypeID archetypeID) => CardCounts.GetValueOrDefault(archetypeID);
}
