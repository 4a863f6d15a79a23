using vantrel.context;
using vantrel.store.wallet;
using vrk.engine.drawing;

namespace vantrel.tournaments.entry;

/// <summary>Says beside the button that enters a tournament what that costs, since the player has agreed to it some screens ago.</summary>
public sealed class ShowEntryPrice : Component
{
    /// <summary>Hidden where nothing is to be paid.</summary>
    [Authored]
    private SceneObject place = null!;

    [Authored]
    private Text text = null!;

    [Authored]
    private Icon icon = null!;

    [Authored]
    private Color gems;

    protected override void OnStarted()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<EntryPrice>(TournamentContext.ContextName) is { } price)
        {
            place.SetActive(true);
            text.Value = L.Amount(price.Amount);

            if (price.Currency == CurrencyTypes.RealCurrency)
            {
                (icon.Symbol, icon.Tint) = ("gem", gems);
            }
        }
    }
}
