/*
 * Adds tags to a PrefabContext, which MetaData.IsMatch later compares with the tags of the
 * templates. Each extension reads one fact, from its arguments or from a service at the moment of
 * the call, and returns a context with one more tag or, where there is nothing to say, the same
 * context. The calls can be chained in any order, since the tags end up in a set.
 */
using System.Globalization;
using vantrel.campaigns;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.preferences;
using vantrel.profile;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.device;

namespace vantrel.prefabs;

/// <summary>What can be said of the situation in which a template is needed. Each call gives a new situation that says more.</summary>
public static class ContextExtensions
{
    /// <summary>The kind of device.</summary>
    public static PrefabContext WithPlatformContext(this PrefabContext context) => context.WithTags(PlatformUtil.CurrentPlatformAsString);

    /// <summary>The player's language, such as "en_US".</summary>
    public static PrefabContext WithLocaleOverrideContext(this PrefabContext context) =>
        context.WithTags(TextLocalization.CurrentLocale.ToString());

    /// <summary>
    /// A missing provider, one that isn't initialized yet and a missing account all leave the
    /// context as it is, just as a registered player does, so a template can't tell these cases
    /// apart.
    /// </summary>
    public static PrefabContext WithGuestContext(this PrefabContext context)
    {
        ReadOnlyAttributes? account = Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized ? accounts.Account : null;
        return account?.GetAttribute(VantrelAttributes.GuestAccount).Value == true ? context.WithTags("GuestAccount") : context;
    }

    /// <summary>
    /// The level's number is cast to the enum, so the tag carries the name of the member; a number
    /// that has no name there appears as digits.
    /// </summary>
    public static PrefabContext WithQualityContext(this PrefabContext context) =>
        context.WithTags($"Quality_{(VantrelQualityUtil.MobileGraphicsQualityLevels)Engine.Current.Drawing.QualityLevel}");

    /// <summary>
    /// Without an ID the context comes back unchanged, so callers needn't test for null.
    /// </summary>
    public static PrefabContext WithArchetypeIDContext(this PrefabContext context, ArchetypeID? archetypeID) =>
        archetypeID is null ? context : context.WithTags(ContextTagForArchetypeID(archetypeID));

    /// <summary>
    /// The one place that sets the form of this tag; WithArchetypeIDContext takes it from here too.
    /// </summary>
    public static string ContextTagForArchetypeID(ArchetypeID archetypeID) => $"ArchetypeID_{archetypeID}";

    /// <summary>Whether a card or a player's avatar is a premium one.</summary>
    public static PrefabContext WithPremiumContext(this PrefabContext context, DataComposition data)
    {
        // Data with neither part compares null with true, which gives false, so it counts as
        // "Normal" and one of the two tags is always added.
        var isPremium = data.TryGetOne<CardTypeData>()?.IsPremium == true || data.TryGetOne<AvatarData>()?.AvatarIsPremium == true;
        return context.WithTags(isPremium ? "Premium" : "Normal");
    }

    /// <summary>
    /// An empty name is treated like a missing one, so a bare "Image_" is never added.
    /// </summary>
    public static PrefabContext WithImageNameContext(this PrefabContext context, DataComposition data) =>
        data.TryGetOne<ImageLookup>()?.ImageName is { Length: > 0 } name ? context.WithTags($"Image_{name}") : context;

    public static PrefabContext WithProductTypeContext(this PrefabContext context, ProductData product) =>
        product.ProductType is { } type ? context.WithTags($"ProductType_{type}") : context;

    /// <summary>
    /// Formatted without the player's culture, so the tag is the same in every language.
    /// </summary>
    public static PrefabContext WithSetContext(this PrefabContext context, ProductData product) =>
        context.WithTags(string.Create(CultureInfo.InvariantCulture, $"Set_{product.SetNumber}"));

    /// <summary>Whether the player is still being introduced to the game.</summary>
    public static PrefabContext WithTutorialContext(this PrefabContext context) =>
        Finder.FindOrThrow<AdvancedCampaignProvider>().InTutorial ? context.WithTags("InTutorial") : context;
}
