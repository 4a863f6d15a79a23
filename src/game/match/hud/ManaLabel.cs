using System.Globalization;
using vantrel.match.state;
using vantrel.ui.values;

namespace vantrel.match.hud;

/// <summary>Shows how much of a player's power is left in this turn, and how much there is.</summary>
public sealed class ManaLabel : TextRenderer<PlayerMana>
{
    /// <summary>What to write, with {0} for what is left and {1} for all of it.</summary>
    [Authored]
    private string format = "{0}/{1}";

    /// <summary>How a number is written that is below 0, or from which the open choice takes something.</summary>
    [Authored]
    private string lowFormat = "<color=#FF8A7A>{0}</color>";

    /// <summary>What the open choice adds to the power; it is negative for a cost.</summary>
    public int Modifier
    {
        get;
        set
        {
            if (value != field)
            {
                field = value;

                if (Model is not null)
                {
                    dirtyUpdate();
                }
            }
        }
    }

    protected override void dirtyUpdate()
    {
        var (current, max) = ((Model!.Current ?? 0) + Modifier, Model.Max ?? 0);
        setText(string.Format(CultureInfo.InvariantCulture, format, write(current, Modifier < 0), write(max, isLow: false)));
    }

    private string write(int number, bool isLow) =>
        string.Format(CultureInfo.InvariantCulture, isLow || number < 0 ? lowFormat : "{0}", number);
}
