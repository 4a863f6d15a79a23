using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.profile;

/// <summary>
/// Who stands for a player: name, picture and texts. The player may show a picture of their own; the avatar's other attributes
/// count only with the avatar's picture.
/// </summary>
public sealed class AvatarData(ReadOnlyAttributes attributes) : VersionedDataComponent
{
    private const string defaultAvatarName = "com.brenholtcraft.vantrel.data.archetypes.set1.avatars.rado.name";

    public string AvatarName => attributes.GetAttribute(VantrelAttributes.Name).Value?.DisplayText ?? L.LT(defaultAvatarName);

    public string AvatarGameText => textOf(VantrelAttributes.AvatarGameText);

    public string AvatarGameTextTitle => textOf(VantrelAttributes.AvatarGameTextTitle);

    public string AvatarImage => avatar.GetAttribute(VantrelAttributes.CardImage).Value ?? "";

    /// <summary>Of the avatar; a picture of the player's own has none.</summary>
    public Colors[] AvatarColors => avatar.GetAttribute(VantrelAttributes.ColorList).Value ?? [];

    public bool AvatarIsPremium => avatar.GetAttribute(VantrelAttributes.IsPremium).Value == true;

    public string SpecialEmote => avatar.GetAttribute(VantrelAttributes.SpecialEmote).Value ?? "";

    public string PlayerEntityAvatarImage => image.Value ?? "";

    public bool PlayerEntityAvatarIsPremium => AvatarIsPremium;

    public string PlayerEntitySpecialEmote => attributes.GetAttribute(VantrelAttributes.SpecialEmote).Value ?? "";

    /// <summary>Whether the player's own picture is to be shown.</summary>
    public bool PlayerEntityImageUpdated => image.Version != 0;

    public string PremiumAvatarFrameOverride => attributes.GetAttribute(VantrelAttributes.AvatarFrameOverride).Value ?? "";

    public override ulong Version => image.Version;

    private Attribute<string> image => attributes.GetAttribute(VantrelAttributes.CardImage);

    /// <summary>The avatar that the player has chosen, if the player shows its picture, or else the player.</summary>
    private IHasAttributes avatar =>
        attributes.GetAttribute(VantrelAttributes.AvatarID).Value is { } id
        && Finder.TryFind(out Archetypes? archetypes)
        && archetypes.TryGetArchetype(id, out var archetype)
        && archetype.GetAttribute(VantrelAttributes.CardImage).Value == image.Value
            ? archetype
            : attributes;

    public override DataComponent Clone() => new AvatarData(attributes);

    public override string ToString() =>
        $"AvatarData\n  Name: {AvatarName}GameText: {AvatarGameText}\n GameTextTitle: {AvatarGameTextTitle}\n Image: {AvatarImage}\n " +
        $"IsPremium : {AvatarIsPremium}\n SpecialEmote {SpecialEmote}\n PremiumAvatarFrameOverride: {PremiumAvatarFrameOverride}";

    private string textOf(AttributeDefinition<LocalizableText> text) => attributes.GetAttribute(text).Value?.DisplayText ?? "";
}
