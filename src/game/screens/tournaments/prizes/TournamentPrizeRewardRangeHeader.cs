using System.Globalization;
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.prizes;

/// <summary>Says which wins or ranks a prize is for, such as "3 – 5" or "10+".</summary>
public sealed class TournamentPrizeRewardRangeHeader : Subscriber<TournamentPrizeData>
{
    protected override void modelChanged()
    {
        var (first, last) = (Model!.Prize.Start, Model.Prize.End);
        var end = last == -1 ? "+" : first == last ? "" : string.Create(CultureInfo.CurrentCulture, $" – {last}");
        this.GetComponentOrThrow<Text>().Value = string.Create(CultureInfo.CurrentCulture, $"{first}{end}");
    }
}
