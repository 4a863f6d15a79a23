using System.Text.RegularExpressions;

namespace vantrel.server.cards;

/// <summary>
/// Names pictures so that a client can draw them from the name alone: "unit/fire/1-7" is a unit in fire's colours, made
/// from the last part.
/// </summary>
internal static partial class Pictures
{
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
        card.Picture);

    public static string Of(Belonging belonging) => name(
        belonging.Kind switch
        {
            BelongingKind.Avatar => "avatar",
            BelongingKind.CardBack => "cardback",
            BelongingKind.Pack => "pack",
            _ => "map",
        },
        belonging.Colors,
        belonging.Picture);

    private static string name(string kind, IEnumerable<Color> colors, string of)
    {
        var shades = string.Join('-', colors).ToLowerInvariant();
        return $"{kind}/{(shades == "" ? "none" : shades)}/{others().Replace(of.ToLowerInvariant(), "-")}";
    }

    [GeneratedRegex(@"[^\p{L}\d]+")]
    private static partial Regex others();
}
