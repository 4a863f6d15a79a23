/*
 * Receives the button events, and passes the choice on to the prompt behaviour found among its
 * parents. Both events run through enter, which either pays at once or first starts a task that
 * asks. A null currency stands for a free entry all the way through, and pay turns it into the
 * matching call.
 */
using System.Collections;
using vantrel.prompts;
using vantrel.tournaments.data;

namespace vantrel.tournaments.entry;

/// <summary>Stands between a button and the entry that it pays for: while little time is left, the player is asked first.</summary>
public sealed class TournamentBuyInConfirmation : Subscriber<TournamentTimeData>
{
    [Authored]
    private string alternativeEntryMethod = "";

    private SessionProvider sessionProvider = null!;
    private TournamentBuyInPromptBehaviour buyInPromptBehaviour = null!;

    /// <summary>
    /// Without a model there is no warning time, so the entry goes through unasked. The comparison
    /// uses the server's time and is strict: at the exact warning time it isn't late yet.
    /// </summary>
    private bool isLate => Model is not null && sessionProvider.ServerTimeNow > Model.EntryWarningTime;

    public void Event_BuyInWithCurrencyType(string currencyType) => enter(currencyType);

    public void Event_BuyInFree() => enter(null);

    protected override void start()
    {
        sessionProvider = SessionProvider.Find();
        // Looked up once, so this component has to sit below the prompt's behaviour in the
        // hierarchy.
        buyInPromptBehaviour = Object.GetComponentInParents<TournamentBuyInPromptBehaviour>()!;
    }

    private void enter(string? currencyType)
    {
        if (isLate)
        {
            StartTask(confirm(currencyType));
        }
        else
        {
            pay(currencyType);
        }
    }

    /// <summary>
    /// Runs as a task because the answer comes only after the prompt has closed; anything but a yes
    /// leaves the buy-in prompt as it was.
    /// </summary>
    private IEnumerator confirm(string? currencyType)
    {
        var question = BinaryPrompt.BeforeLoss(
            "events.buyin.timewarning.body", "prompt.generic.no", "prompt.generic.yes", "events.buyin.timewarning.title");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, question);

        if (question.Result)
        {
            pay(currencyType);
        }
    }

    private void pay(string? currencyType)
    {
        if (currencyType is null)
        {
            buyInPromptBehaviour.Event_JoinForFree(alternativeEntryMethod);
        }
        else
        {
            buyInPromptBehaviour.Event_BuyInWithCurrencyType(currencyType, alternativeEntryMethod);
        }
    }
}
