using vrk.core.attributes;
using vrk.core.match;
using vrk.core.zarnServer;

namespace vrk.core.abilities;

/// <summary>Gets the definitions of abilities from the game server, once per session from the first request on.</summary>
public sealed class ZarnAbilitiesSource : VersionedModel, IAbilitySource
{
    private readonly SessionProvider sessionProvider;
    private readonly IAbilityFactory factory;
    private readonly VersionedMap<AbilityID, AbilityComponent> data = new();
    private bool requested;
    private bool loading;

    public ZarnAbilitiesSource(SessionProvider sessionProvider, IAbilityFactory factory)
    {
        ArgumentNullException.ThrowIfNull(sessionProvider);
        ArgumentNullException.ThrowIfNull(factory);
        this.sessionProvider = sessionProvider;
        this.factory = factory;
        sessionProvider.AddListener<SessionProvider.Disconnected>(clear);
        sessionProvider.AddListener<SessionProvider.Connected>(requestIfNeeded);
        sessionProvider.AddListener<AllAbilitiesFound>(replaceAll);
        sessionProvider.AddListener<AddAbilities>(add);
        sessionProvider.AddListener<UpdateAbilities>(update);
        sessionProvider.AddListener<DeleteAbilities>(delete);
    }

    public bool Initialized { get; private set; }

    public ReadOnlyVersionedMap<AbilityID, AbilityComponent> Data =>
        Initialized ? data.AsReadOnly : throw new InvalidOperationException("Not Initialized!");

    public override ulong Version => base.Version + data.Version;

    public void Request()
    {
        requested = true;
        requestIfNeeded();
    }

    public AbilityComponent Create(AbilityID abilityID, ReadOnlyAttributes attributes) => factory.Create(abilityID, attributes);

    private void requestIfNeeded()
    {
        if (requested && !loading && !Initialized && sessionProvider.Initialized)
        {
            loading = true;
            sessionProvider.Write(new GetAllAbilitiesList());
        }
    }

    private void replaceAll(AllAbilitiesFound message)
    {
        var found = new Dictionary<AbilityID, AbilityComponent>();

        foreach (var (id, attributes) in message.Abilities)
        {
            if (!found.TryAdd(id, create(id, attributes)))
            {
                Log.Error($"Duplicate abilityID: {id}");
            }
        }

        data.Set(found);
        loading = false;

        if (!Initialized)
        {
            Initialized = true;
            markDirty();
        }
    }

    private void add(AddAbilities message) => put(message.Abilities);

    private void update(UpdateAbilities message) => put(message.Abilities);

    private void put(IReadOnlyList<Tuple<AbilityID, BaseAttribute[]>> abilities)
    {
        foreach (var (id, attributes) in abilities)
        {
            data[id] = create(id, attributes);
        }

        markDirty();
    }

    private void delete(DeleteAbilities message)
    {
        foreach (var id in message.Abilities)
        {
            data.Remove(id);
        }

        markDirty();
    }

    private void clear()
    {
        if (Initialized)
        {
            Initialized = false;
            markDirty();
        }

        loading = false;
        data.Clear();
    }

    private AbilityComponent create(AbilityID id, BaseAttribute[] attributes) => factory.Create(id, new ReadOnlyAttributes(attributes));
}
