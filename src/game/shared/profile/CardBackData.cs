using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.data.composition;
using vrk.core.services;

namespace vantrel.profile;

/// <summary>Which card back something has, and the picture on it.</summary>
public sealed class CardBackData(LiveAttribute<ArchetypeID> archID) : VersionedDataComponent
{
    private string cachedImageName = "";

    /// <summary>0 while the archetype isn't found.</summary>
    private ulong cachedVersion;

    public ArchetypeID ArchetypeID => archID.Value ?? CardBackUtil.DefaultCardBackID;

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

    public override ulong Version => base.Version + archID.Version;

    public override DataComponent Clone() => new CardBackData(archID);

    public override string ToString() => $"CardBackData:\n  Owner: \n  ArchID: {ArchetypeID}\n  ImageName: {ImageName}";
}
