using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Gives the pieces around a card's words and picture the card's colours, and the metal of its rarity. A template may lack any.</summary>
public sealed class CardFrameRenderer : VersionedSubscriber<ColorsData>
{
    [Authored]
    private Gradient? edge;

    /// <summary>The outermost part of the edge.</summary>
    [Authored]
    private Gradient? rim;

    /// <summary>Below the name.</summary>
    [Authored]
    private Gradient? band;

    [Authored]
    private Gradient? paper;

    /// <summary>The sigil in the paper.</summary>
    [Authored]
    private Icon? mark;

    [Authored]
    private Icon? costStone;

    [Authored]
    private Icon? rarityStone;

    /// <summary>Only rare and legendary cards have them.</summary>
    [Authored]
    private Icon[] corners = [];

    /// <summary>Only legendary cards have one.</summary>
    [Authored]
    private Icon? crest;

    private CardTypeData? type;

    protected override ulong version => base.version + Versions.Of(type);

    protected override void modelChanged() => type = Model!.TryGetOne<CardTypeData>();

    protected override void dirtyUpdate()
    {
        var colors = CardLook.ColorsOf(Model);
        var rarity = type?.Rarity ?? Rarities.Common;
        var metal = CardLook.MetalOf(rarity, type?.IsPremium == true);
        fill(edge, CardLook.Frame(colors));
        fill(rim, metal ?? CardLook.Frame(colors));
        fill(band, CardLook.Band(colors));
        fill(paper, CardLook.Paper(colors));
        show(mark, Model!.IsColorless ? null : colors[0].ToString(), CardLook.Mark(colors));
        show(rarityStone, CardLook.StonesOf(rarity), CardLook.Of(rarity));
        show(crest, rarity == Rarities.Legendary ? "crest" : null, metal?[0]);

        foreach (var corner in corners)
        {
            show(corner, rarity is Rarities.Rare or Rarities.Legendary ? "corner" : null, metal?[0]);
        }

        // Whether it is there follows from the cost.
        if (costStone.Exists())
        {
            costStone.Tint = CardLook.Stone(colors);
        }
    }

    private static void fill(Gradient? piece, Color[] colors)
    {
        if (piece.Exists())
        {
            piece.Colors = colors;
        }
    }

    /// <param name="piece">What the template has for it.</param>
    /// <param name="symbol">Null shows none.</param>
    /// <param name="tint">Of the symbol.</param>
    private static void show(Icon? piece, string? symbol, Color? tint)
    {
        if (piece.Exists())
        {
            piece.Symbol = symbol ?? "";
            piece.Tint = tint ?? Color.White;
        }
    }
}
