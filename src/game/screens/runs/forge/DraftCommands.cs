using System.Collections;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.runs.draft;
using vantrel.runs.picks;
using vantrel.store.products;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vrk.core.decks;
using vrk.core.draft;
using vrk.core.errors;
using vrk.core.ids;
using vrk.core.matchmaking;

namespace vantrel.runs.forge;

/// <summary>Buys the way into a run and leads to its first pick. If it can't be had the player reads why.</summary>
public sealed class RequestForgeMode(GameModes mode, CurrencyTypes currency) : Command, IFailable
{
    /// <summary>Between the purchase and the first cards, in seconds.</summary>
    private const float patience = 10;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        if (EventPriceUtil.GetProduct(mode) is not { } product)
        {
            Status = CoreErrors.UNEXPECTED_EXCEPTION;
            yield break;
        }

        var purchase = new PurchaseAndOpen(product.ArchetypeID, $"{currency}");
        yield return purchase;

        if (purchase.TellFailure())
        {
            Status = purchase.Status;
            yield break;
        }

        var run = GameModeProvider.Find().GetStateForMode(mode)!;
        yield return new While(() => run.State != EventState.EventStatus.Drafting).InterruptAfter(patience);

        // Whoever has paid finds their run on the home screen, however late it comes.
        CommandUtil.Execute(run.State == EventState.EventStatus.Drafting ? new GoToDraft(mode) : new GoToLanding());
    }
}

/// <summary>Ends a run for which the player has picked cards.</summary>
/// <param name="draft">The run.</param>
/// <param name="isGivenUp">Otherwise it is over already.</param>
public sealed class EndDraft(DraftEntryID draft, bool isGivenUp) : TransactionRequest<VantrelDraftEnded, DraftError>(TransactionType.ClaimRewards)
{
    protected override void sendRequest() => Session.Write(isGivenUp ? new ResignDraft(draft) : new ClaimDraftRewards(draft));

    protected override string getErrorMessage(DraftError message) => message.Text?.DisplayText ?? "";
}

/// <summary>The next match of a forge.</summary>
public sealed class PlayForgeGame(DraftEntryID draft) : PlayRunGame
{
    protected override GameModes GameMode => GameModes.Forge;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestDraftGame(GameModes.Forge, draft, deck: null);
}

/// <summary>The next match of a draft.</summary>
public sealed class PlayDraftedGame(DraftEntryID draft, SerializableDeck deck) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.Draft;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new RequestDraftGame(GameModes.Draft, draft, deck);
}

/// <summary>Asks for the match against whoever is next.</summary>
/// <param name="deck">Null where the server knows it.</param>
public sealed class RequestDraftGame(GameModes mode, DraftEntryID draft, SerializableDeck? deck) : MatchRequest
{
    protected override IRequest GetRequest() => new PlayDraftGame(draft, deck);

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = mode });
}
