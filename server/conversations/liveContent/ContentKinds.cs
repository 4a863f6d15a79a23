namespace vantrel.server.conversations.liveContent;

/// <summary>The kinds of content that change on their own while clients play.</summary>
internal static class ContentKinds
{
    public const string Cards = "archetypes";
    public const string Products = "products";
    public const string Abilities = "abilities";
    public const string Texts = "localization";

    public static readonly string[] All = [Cards, Products, Abilities, Texts];
}
