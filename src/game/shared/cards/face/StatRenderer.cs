using vantrel.cards.data;

namespace vantrel.cards.face;

/// <summary>Shows one of the numbers that units and weapons fight with.</summary>
public abstract class StatRenderer : NumberRenderer<CardStatsData>
{
    /// <summary>While a unit has more of it for as long as it fights.</summary>
    [Authored]
    protected Color prowessColor = new(0.36f, 0.87f, 1);

    [Authored]
    private string toStringFormat = "0";

    /// <summary>For cards that add it to a unit, or take it away.</summary>
    [Authored]
    private string bonusFormat = "+0;-0;+0";

    protected void setStat(int? value, bool isBonus) => setNumber(value + Model!.ProwessAmount, isBonus ? bonusFormat : toStringFormat);
}
