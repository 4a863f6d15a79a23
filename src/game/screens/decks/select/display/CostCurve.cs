using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.decks.select.display;

/// <summary>Columns that say how many cards have each cost, from 0 on.</summary>
public sealed class CostCurve : Component
{
    /// <summary>Of a column without cards.</summary>
    private const float leastHeight = 60;

    private const float growTime = 0.25f;

    /// <summary>Says how many there are. Its parent is the column.</summary>
    [Authored]
    private Text[] counts = [];

    [Authored]
    private float greatestHeight = 174;

    /// <summary>Until a cost has so many cards, columns only grow.</summary>
    [Authored]
    private int leastMost = 1;

    /// <summary>Where the columns are going.</summary>
    private float[]? heights;

    public void Show(IReadOnlyList<int> columns)
    {
        var most = Math.Max(leastMost, columns.Max());
        var isFirst = heights is null;
        heights ??= new float[counts.Length];

        for (var i = 0; i < counts.Length; i++)
        {
            counts[i].Value = columns[i].ToString(CultureInfo.CurrentCulture);
            heights[i] = leastHeight + ((greatestHeight - leastHeight) * columns[i] / most);
        }

        grow(isFirst ? 1 : 0);
    }

    protected override void OnFrame() => grow(Math.Min(1, Time.UnscaledDelta / growTime * 3));

    /// <param name="part">Of the way that is left.</param>
    private void grow(float part)
    {
        for (var i = 0; i < heights?.Length; i++)
        {
            var column = (RectTransform)counts[i].Transform.Parent!;
            var left = heights[i] - column.Size.Y;

            if (left != 0)
            {
                column.SetSize(column.Size with { Y = Math.Abs(left) < 0.5f ? heights[i] : column.Size.Y + (left * part) });
            }
        }
    }
}
