using vantrel.store.wallet;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.entry;

/// <summary>Tells the player what a tournament is about and what it brings, and has them choose how they pay. Others can open above it.</summary>
public sealed class TournamentBuyInPrompt(DataComposition tournament)
    : IResolvablePrompt<TournamentBuyInPrompt.TournamentBuyInType>, IDismissablePrompt, IPromptWithData, IYieldablePrompt
{
    public bool Dismissed { get; private set; }

    public bool Resolved { get; private set; }

    public TournamentBuyInType Result { get; private set; }

    public DataComposition PromptData => tournament;

    public bool YieldsTo(IPrompt other) => true;

    /// <param name="currencyTypeName">The name of a currency. One that there isn't leaves the prompt open.</param>
    /// <param name="alternativeEntryMethod">Another way in; empty for the usual one.</param>
    public void BuyInWithCurrencyType(string currencyTypeName, string alternativeEntryMethod)
    {
        if (EnumUtil.TryParse<CurrencyTypes>(currencyTypeName, out var currency))
        {
            Resolve(new TournamentBuyInType(currency, alternativeEntryMethod));
        }
        else
        {
            Log.Error($"Failed to parse currency type {currencyTypeName} when buying into tournament.");
        }
    }

    public void JoinForFree(string alternativeEntryMethod) => Resolve(new TournamentBuyInType(null, alternativeEntryMethod));

    public void Resolve(TournamentBuyInType result) => (Result, Resolved) = (result, true);

    public void Dismiss() => Dismissed = Resolved = true;

    /// <param name="CurrencyType">Null for nothing to pay.</param>
    /// <param name="AlternativeEntryMethod">Null or empty for the usual way in.</param>
    public readonly record struct TournamentBuyInType(CurrencyTypes? CurrencyType, string? AlternativeEntryMethod);
}
