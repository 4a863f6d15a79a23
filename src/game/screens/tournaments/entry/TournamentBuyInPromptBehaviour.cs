/*
 * Forwards button events to the prompt on display, which keeps the answer; the events need a
 * prompt to be set.
 */
using vrk.core.ui.prompts;

namespace vantrel.tournaments.entry;

/// <summary>For the buttons with which the player enters a tournament, or not.</summary>
public sealed class TournamentBuyInPromptBehaviour : PromptBehaviour<TournamentBuyInPrompt>
{
    public void Event_Dismiss() => Prompt!.Dismiss();

    /// <summary>
    /// The form with one argument enters the usual way, which the prompt knows by an empty entry
    /// method.
    /// </summary>
    public void Event_BuyInWithCurrencyType(string currencyType) => Event_BuyInWithCurrencyType(currencyType, "");

    public void Event_BuyInWithCurrencyType(string currencyType, string alternativeEntryMethod) =>
        Prompt!.BuyInWithCurrencyType(currencyType, alternativeEntryMethod);

    public void Event_JoinForFree(string alternativeEntryMethod) => Prompt!.JoinForFree(alternativeEntryMethod);
}
