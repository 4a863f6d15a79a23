using System.Globalization;
using vantrel.leagues;
using vrk.engine.drawing;

namespace vantrel.ranking.views;

/// <summary>Writes into the text on its object from when to when the season lasts, by the player's clock.</summary>
public sealed class LeagueDateRenderer : Subscriber<LeagueDurationData>
{
    /// <summary>A key, or the text itself.</summary>
    [Authored]
    private string format = "{0} – {1}";

    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = L.LT(
        format, Model!.StartDate.AsLocalTime.ToString("d", CultureInfo.CurrentCulture), Model.EndDate.AsLocalTime.ToString("g", CultureInfo.CurrentCulture));
}
