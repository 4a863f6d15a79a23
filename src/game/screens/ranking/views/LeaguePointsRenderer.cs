using vantrel.leagues;
using vrk.engine.drawing;

namespace vantrel.ranking.views;

/// <summary>Writes somebody's points into the text on its object. Who has no rank has none.</summary>
public sealed class LeaguePointsRenderer : Subscriber<LeagueStatusData>
{
    /// <summary>The key of a text around the points; the points alone if empty.</summary>
    [Authored]
    private string prefix = "";

    protected override void modelChanged()
    {
        var points = Model!.Tier == LeagueTier.Default ? "" : L.Amount(Model.Status.NewScore);
        this.GetComponentOrThrow<Text>().Value = prefix.Length == 0 ? points : L.LT(prefix, points);
    }
}
