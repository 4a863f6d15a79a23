/*
 * Stands in front of an ability source and passes loading state, data, requests and creation on to
 * it. Connect gives it a server source for the session, and until a source is set these members
 * throw. A source can't be replaced, so a second Connect or SetSource on the same provider throws
 * as well.
 */
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.match;
using vrk.core.serverData;

namespace vrk.core.abilities;

/// <summary>The definitions of all abilities. A service of the scene, which start-up gives its source.</summary>
[LoadedAtSignIn]
public sealed class AbilitiesProvider
    : DataProvider, IAsyncData<ReadOnlyVersionedMap<AbilityID, AbilityComponent>>, IConnectedService
{
    private IAbilitySource? source;

    public override bool Initialized
    {
        get => Source.Initialized;
        // The source alone decides whether the data is loaded, so the inherited setter is closed.
        protected set => throw new NotSupportedException();
    }

    /// <summary>
    /// Adds both counters, so that a step of either one shows as a new version.
    /// </summary>
    public override ulong Version => base.Version + Source.Version;

    /// <summary>Fails until the definitions are loaded.</summary>
    public ReadOnlyVersionedMap<AbilityID, AbilityComponent> All => Source.Data;

    public ReadOnlyVersionedMap<AbilityID, AbilityComponent> Data => All;

    private IAbilitySource Source => source ?? throw new InvalidOperationException("AbilitiesProvider.Source not set!");

    public static AbilitiesProvider Find() => Finder.FindOrThrow<AbilitiesProvider>();

    void IConnectedService.Connect(SessionProvider session) => SetSource(new ZarnAbilitiesSource(session, new BasicAbilityFactory()));

    /// <summary>Sets the source, once.</summary>
    public void SetSource(IAbilitySource newSource) =>
        source = source is null ? newSource : throw new InvalidOperationException("AbilitiesProvider.Source already set!");

    public void Request() => Source.Request();

    public AbilityComponent Create(AbilityID abilityID, ReadOnlyAttributes attributes) => Source.Create(abilityID, attributes);
}
