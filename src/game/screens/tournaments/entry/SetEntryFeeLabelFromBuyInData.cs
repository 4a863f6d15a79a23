using vantrel.store.wallet;
using vantrel.tournaments.data;
using vrk.engine.drawing;

namespace vantrel.tournaments.entry;

/// <summary>Says what an entry costs in a currency; nothing if it can't be had for that.</summary>
public sealed class SetEntryFeeLabelFromBuyInData : Subscriber<TournamentBuyInData>
{
    [Authored]
    private CurrencyTypes currencyType = CurrencyTypes.VantrelBux;

    [Authored]
    private string alternativeEntryMethod = "";

    /// <summary>The one beside this, unless another is given.</summary>
    [Authored]
    private Text? text;

    protected override void modelChanged() => (text.Exists() ? text : this.GetComponentOrThrow<Text>()).Value =
        Model?.FeesOf(alternativeEntryMethod)?.TryGetValue(currencyType, out var fee) == true ? L.Amount(fee) : "";
}
