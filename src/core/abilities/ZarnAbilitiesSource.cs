/*
 * Keeps a versioned map of abilities for a session. The request sent by ask is answered in take,
 * which fills the map in one go, and forget empties it. Between answers, the three listeners add,
 * replace or remove single entries and then mark the source as changed. Components for the map
 * come from the factory, whichever way they arrive.
 */
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.serverData;

namespace vrk.core.abilities;

/// <summary>Gets the definitions of abilities from the game server, and follows their changes.</summary>
public sealed class ZarnAbilitiesSource : ZarnSource<AllAbilitiesFound>, IAbilitySource
{
    private readonly IAbilityFactory factory;
    private readonly VersionedMap<AbilityID, AbilityComponent> data = new();

    public ZarnAbilitiesSource(SessionProvider sessionProvider, IAbilityFactory factory)
        : base(sessionProvider, hearsOfChanges: true)
    {
        ArgumentNullException.ThrowIfNull(factory);
        this.factory = factory;
        sessionProvider.AddListener<AddAbilities>(add);
        sessionProvider.AddListener<UpdateAbilities>(update);
        sessionProvider.AddListener<DeleteAbilities>(delete);
    }

    public ReadOnlyVersionedMap<AbilityID, AbilityComponent> Data =>
        Initialized ? data.AsReadOnly : throw new InvalidOperationException("Not Initialized!");

    /// <summary>
    /// Includes the map's own counter, so that changes to its entries show here too.
    /// </summary>
    public override ulong Version => base.Version + data.Version;

    public AbilityComponent Create(AbilityID abilityID, ReadOnlyAttributes attributes) => factory.Create(abilityID, attributes);

    protected override void ask() => sessionProvider.Write(new GetAllAbilitiesList());

    protected override void take(AllAbilitiesFound answer)
    {
        var found = new Dictionary<AbilityID, AbilityComponent>();

        foreach (var (id, attributes) in answer.Abilities)
        {
            // The first definition of an identifier wins and a later one is only logged: from A1,
            // B, A2 the map gets A1 and B.
            if (!found.TryAdd(id, create(id, attributes)))
            {
                Log.Error($"Duplicate abilityID: {id}");
            }
        }

        // The map is touched only after every component is made, so if the factory throws, the
        // earlier definitions stay.
        data.Set(found);
    }

    protected override void forget() => data.Clear();

    private void add(AddAbilities message) => put(message.Abilities);

    private void update(UpdateAbilities message) => put(message.Abilities);

    private void put(IReadOnlyList<Tuple<AbilityID, BaseAttribute[]>> abilities)
    {
        foreach (var (id, attributes) in abilities)
        {
            // Inserts or replaces. If an identifier occurs twice in one message, the last
            // definition wins, unlike in take.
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

    private AbilityComponent create(AbilityID id, BaseAttribute[] attributes) => factory.Create(id, new ReadOnlyAttributes(attributes));
}
