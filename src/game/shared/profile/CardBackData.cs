using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.profile;

/// <summary>Which card back something has, and the picture on it.</summary>
public sealed class CardBackData : VersionedDataComponent
{
    /// <summary>Of a card back itself.</summary>
    private readonly LiveAttribute<ArchetypeID>? own;

    private readonly EntityComponent? entity;
    private EntityInPlayData? inPlay;
    private string cachedImageName = "";

    /// <summary>0 while the archetype isn't found.</summary>
    private ulong cachedVersion;

    /// <summary>For a card back.</summary>
    public CardBackData(LiveAttribute<ArchetypeID> archID) => own = archID;

    /// <summary>For a card of a match, which has the card back of the player who controls it.</summary>
    public CardBackData(EntityComponent entity) => this.entity = entity;

    public ArchetypeID ArchetypeID => (own ?? chosen)?.Value ?? CardBackUtil.DefaultCardBackID;

    /// <summary>Empty until the archetypes are loaded.</summary>
    public string ImageName
    {
        get
        {
            if (cachedVersion != Version
                && Finder.TryFind(out Archetypes? archetypes)
                && archetypes.Initialized
                && archetypes.TryGetArchetype(ArchetypeID, out var archetype))
            {
                cachedVersion = Version;
                cachedImageName = archetype.GetAttribute(VantrelAttributes.CardImage).Value ?? "";
            }

            return cachedImageName;
        }
    }

    /// <summary>The player who controls the card; null outside a match.</summary>
    public EntityID? Owner => place?.ControllingPlayer;

    public override ulong Version => base.Version + Versions.Of((own ?? chosen)?.Now) + Versions.Of(place);

    private EntityInPlayData? place => inPlay ??= entity?.Composition?.TryGetOne<EntityInPlayData>();

    private LiveAttribute<ArchetypeID>? chosen =>
        place?.Controller is { } player ? (LiveAttribute<ArchetypeID>?)new LiveAttribute<ArchetypeID>(player, VantrelAttributes.SelectedCardBack) : null;

    public override DataComponent Clone() => own is { } archID ? new CardBackData(archID) : new CardBackData(entity!);

    public override string ToString() => $"CardBackData:\n  Owner: {Owner}\n  ArchID: {ArchetypeID}\n  ImageName: {ImageName}";
}
