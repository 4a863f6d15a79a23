using System.Collections;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.scenes;

/// <summary>
/// The service that knows all cards, with those of a test in place of the shipped ones. A card is what its attributes say:
/// <c>cards.Add(VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.Cost.Factory(3))</c>.
/// </summary>
public sealed class KnownCards : Archetypes
{
    private Memory memory = null!;

    public override bool Initialized => true;

    public override IReadOnlyDictionary<ArchetypeID, ArchetypeComponent> All => memory.All;

    /// <summary>A card that no service knows.</summary>
    public static ArchetypeComponent Make(params BaseAttribute[] attributes) => make(new ArchetypeID(Guid.NewGuid()), attributes);

    public ArchetypeComponent Add(params BaseAttribute[] attributes) => Add(new ArchetypeID(Guid.NewGuid()), attributes);

    /// <summary>Adds a card, in place of one with the same identifier.</summary>
    public ArchetypeComponent Add(ArchetypeID id, params BaseAttribute[] attributes)
    {
        var card = make(id, attributes);
        memory.Add(card);
        return card;
    }

    protected override void OnCreated() => SetSource(memory = new Memory(new SceneObject("NoServer", Transform).AddComponent<SessionProvider>()));

    private static ArchetypeComponent make(ArchetypeID id, BaseAttribute[] attributes) =>
        VantrelArchetypes.CreateArchetype(id, new MutableAttributes(attributes));

    private sealed class Memory(SessionProvider session) : MemoryArchetypeSource(session, new VantrelArchetypes(), null)
    {
        public void Add(ArchetypeComponent card)
        {
            add(card);
            markDirty();
        }

        protected override IEnumerator load() => throw new NotSupportedException();
    }
}
