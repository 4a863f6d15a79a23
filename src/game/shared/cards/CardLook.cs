using vantrel.cards.data;
using vrk.engine.art;

namespace vantrel.cards;

/// <summary>Which colours, pictures and sigils belong to a card's values.</summary>
public static class CardLook
{
    private static readonly ArtColor[] colorless = [ArtColor.None];

    private static readonly Color[] uncommonMetal = Array.ConvertAll(["#C08A62", "#EBC6A4", "#86563A", "#C8936C", "#5E3A26"], Color.Parse);
    private static readonly Color[] rareMetal = Array.ConvertAll(["#C4D4E8", "#F4F8FC", "#7F93AD", "#DCE7F2", "#566980"], Color.Parse);
    private static readonly Color[] legendaryMetal = Array.ConvertAll(["#F0BC52", "#FFF0BE", "#C4851F", "#FFDC8A", "#8A5510"], Color.Parse);
    private static readonly Color[] premiumMetal = Array.ConvertAll(["#FFE7A8", "#FFFFFF", "#F2A9D6", "#B4C8FF", "#B2F2DC", "#FFF6D8", "#E0A53E"], Color.Parse);
    private static readonly Color paperTop = Color.Parse("#F3ECDB");
    private static readonly Color paperBottom = Color.Parse("#DACDB0");

    /// <summary>At least one: what has no colours has that of stone.</summary>
    public static ArtColor[] ColorsOf(IEnumerable<Colors>? colors) => colors?.Select(artColorOf).ToArray() is { Length: > 0 } found ? found : colorless;

    public static ArtKind ArtOf(CardTypeData? card) =>
        card?.CardType switch
        {
            CardTypes.Unit => ArtKind.Unit,
            CardTypes.Item => ArtKind.Relic,
            CardTypes.CardTypeA => ArtKind.Site,
            CardTypes.Power => ArtKind.Background,
            _ => ArtKind.Spell,
        };

    /// <summary>One colour from light over main to deep; several from the first to the last.</summary>
    public static Color[] Frame(ArtColor[] colors)
    {
        var shades = new Color[colors.Length + 2];
        shades[0] = toneOf(colors[0], 0.35f);

        for (var i = 0; i < colors.Length; i++)
        {
            shades[i + 1] = toneOf(colors[i], 0);
        }

        shades[^1] = toneOf(colors[^1], colors.Length == 1 ? -0.6f : -0.35f);
        return shades;
    }

    /// <summary>The rim of cards that aren't common, with light on it; null for others. That of premium cards has all colours of light.</summary>
    public static Color[]? MetalOf(Rarities rarity, bool isPremium) =>
        rarity switch
        {
            _ when isPremium => premiumMetal,
            Rarities.Uncommon => uncommonMetal,
            Rarities.Rare => rareMetal,
            Rarities.Legendary => legendaryMetal,
            _ => null,
        };

    /// <summary>Parchment with a little of the card's colour.</summary>
    public static Color[] Paper(ArtColor[] colors) =>
        [Color.Lerp(paperTop, toneOf(colors[0], 1), 0.12f), Color.Lerp(paperBottom, toneOf(colors[^1], 0), 0.1f)];

    public static Color Mark(ArtColor[] colors) => toneOf(colors[0], -0.3f) with { A = 0.09f };

    /// <summary>Dark enough for a white name.</summary>
    public static Color[] Band(ArtColor[] colors) => Array.ConvertAll(colors, color => toneOf(color, -0.45f));

    public static Color Stone(ArtColor[] colors) => toneOf(colors[0], -0.15f);

    /// <summary>What a card shows until its face is there: no more than its colour, so that nothing flickers.</summary>
    public static Color StandIn(ArtColor[] colors) => toneOf(colors[0], -0.8f);

    public static Color Of(Rarities rarity) =>
        Color.Parse(rarity switch
        {
            Rarities.Common => "#B9BECB",
            Rarities.Uncommon => "#5FB37A",
            Rarities.Rare => "#4B9BEA",
            Rarities.Legendary => "#F2A93B",
            _ => "#C56BE0",
        });

    /// <summary>The stones on the lower edge: more of them for a rarer card, so that the colour isn't needed to tell.</summary>
    public static string StonesOf(Rarities rarity) =>
        rarity switch
        {
            Rarities.Uncommon => "diamond-3",
            Rarities.Rare => "diamond-5",
            Rarities.Legendary => "diamond-winged",
            _ => "diamond",
        };

    /// <summary>A line with the sign of each colour that is asked for.</summary>
    public static string Pips(IEnumerable<Colors> influence) => string.Join('\n', influence.Select(static color => $"<img={artColorOf(color)}-pip/>"));

    public static string Sigils(IEnumerable<Colors> colors) => string.Concat(colors.Select(static color => $"<img={artColorOf(color)}-stone/>"));

    private static ArtColor artColorOf(Colors color) =>
        color switch
        {
            Colors.Fire => ArtColor.Fire,
            Colors.Time => ArtColor.Time,
            Colors.Justice => ArtColor.Justice,
            Colors.Primal => ArtColor.Primal,
            Colors.Shadow => ArtColor.Shadow,
            _ => ArtColor.None,
        };

    /// <param name="color">One of the game's colours.</param>
    /// <param name="tone">From -1, deep, over 0, main, to 1, light.</param>
    private static Color toneOf(ArtColor color, float tone)
    {
        var (main, deep, light) = ArtColors.Of(color);
        return Color.Lerp(colorOf(main), colorOf(tone < 0 ? deep : light), MathF.Abs(tone));
    }

    private static Color colorOf(SkiaSharp.SKColor color) => new Color32(color.Red, color.Green, color.Blue, color.Alpha);
}
