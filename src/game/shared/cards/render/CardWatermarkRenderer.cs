using vantrel.cards.data;
using vrk.engine.drawing;

namespace vantrel.cards.render;

/// <summary>Shows the sign of the set that a card belongs to.</summary>
public sealed class CardWatermarkRenderer : VersionedSubscriber<CardTypeData>
{
    /// <summary>Icons, by the sets' numbers from 1 on. A set beyond them has none.</summary>
    [Authored]
    private string[] signs = [];

    [Authored]
    private Icon sign = null!;

    protected override void dirtyUpdate() => sign.Symbol = Model!.SetNumber is >= 1 and var number && number <= signs.Length ? signs[number - 1] : "";
}
