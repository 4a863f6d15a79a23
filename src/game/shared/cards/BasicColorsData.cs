/*
 * Adds its one constructor colour to the inherited list; the version stays 1 because that colour
 * is never replaced.
 */
namespace vantrel.cards;

/// <summary>One colour, which never changes.</summary>
public sealed class BasicColorsData(Colors color) : ColorsData
{
    public override ulong Version => 1;

    public override DataComponent Clone() => new BasicColorsData(color);

    protected override void callBaseUpdateColorsInstead() => colorList.Add(color);
}
