using System.Globalization;
using System.Text.RegularExpressions;

namespace vantrel.server.cards;

/// <summary>
/// Names pictures so that a client can draw them from the name alone: "unit/fire/1-10/kiln-hound-beast" is a unit in fire's
/// colours, made from the number. The client looks through the words for something that it can draw.
/// </summary>
internal static partial class Pictures
{
    private static readonly string[] places = ["isles", "woods", "city", "road", "sea", "forge", "arena"];

    public static string Of(Card card) => name(
        card.Kind switch
        {
            CardKind.Power => "background",
            CardKind.Unit or CardKind.Hero => "unit",
            CardKind.Spell => "spell",
            CardKind.Site => "site",
            _ => "relic",
        },
        card.Colors,
        card.Picture,
        [card.Name, .. card.Subtypes, card.Kind.ToString(), .. effectsOf(card), card.Rarity.ToString()]);

    public static string Of(Belonging belonging) => belonging switch
    {
        { Shows: { } card } => Of(card),

        // Its heads from below. What is bought has all of them from the start.
        { Kind: BelongingKind.Totem } =>
            name("totem", belonging.Colors, belonging.Number.ToString(), belonging.Grows ? [belonging.Picture] : [belonging.Picture, "whole"]),

        // Painted with the program: it names their folder.
        { Kind: BelongingKind.Playmat } => belonging.Picture,
        _ => ofThing(belonging),
    };

    /// <summary>The place that its cards tell of, in the colours of the rarest one.</summary>
    public static string OfSet(int set, CardSet cards) => name(
        "place",
        cards.Cards.Where(card => card.Number.Set == set && card.Rarity != Rarity.Token).MaxBy(card => card.Rarity)?.Colors ?? [],
        set.ToString(CultureInfo.InvariantCulture),
        [places[set % places.Length]]);

    private static string ofThing(Belonging belonging) => name(
        belonging.Kind switch
        {
            BelongingKind.Avatar => "avatar",
            BelongingKind.CardBack => "cardback",
            BelongingKind.Pack => "pack",
            BelongingKind.Chest => "chest",
            _ => "place",
        },
        belonging.Colors,
        belonging.Picture,
        [belonging.Name]);

    /// <summary>Spells look like what they do.</summary>
    private static IEnumerable<string> effectsOf(Card card) =>
        card.Kind == CardKind.Spell ? card.Abilities.SelectMany(ability => ability.Effects).Select(effect => effect.GetType().Name) : [];

    private static string name(string kind, IEnumerable<Color> colors, string of, IEnumerable<string> shows)
    {
        var shades = string.Join('-', colors).ToLowerInvariant();
        return $"{kind}/{(shades == "" ? "none" : shades)}/{plain(of)}/{plain(string.Join(' ', shows))}";
    }

    private static string plain(string words) => others().Replace(words.ToLowerInvariant(), "-");

    [GeneratedRegex(@"[^\p{L}\d]+")]
    private static partial Regex others();
}
