using System.Globalization;
using vantrel.leagues;
using vantrel.ui.values;
using vrk.engine.drawing;

namespace vantrel.ranking.views;

/// <summary>Writes into the text on its object from when to when the season lasts, by the player's clock.</summary>
public sealed class LeagueDateRenderer : ClockSubscriber<LeagueDurationData>
{
    /// <summary>A key, or the text itself.</summary>
    [Authored]
    private string format = "{0} – {1}";

    protected override void render(LeagueDurationData season) => this.GetComponentOrThrow<Text>().Value = L.LT(
        format, season.StartDate.AsLocalTime.ToString("d", CultureInfo.CurrentCulture), PlayersClock.WriteWithDate(season.EndDate.AsLocalTime));
}
