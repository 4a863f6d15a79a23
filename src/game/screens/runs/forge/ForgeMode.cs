using vantrel.cards;
using vantrel.commands;
using vantrel.matchmaking;
using vantrel.runs.draft;
using vantrel.store.products;
using vantrel.store.wallet;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.runs.forge;

/// <summary>A run with a deck that the player has forged.</summary>
public class ForgeMode(DraftEvent state) : EventModeData(state)
{
    /// <summary>What the player pays the next way in with.</summary>
    private static readonly PerGame<Payment> payment = new(static () => new Payment());

    public static CurrencyTypes SuperHackedCurrencyToUse
    {
        get => payment.Value.Currency;
        set => payment.Value.Currency = value;
    }

    protected DraftEvent Run => state;

    public override int GetCost(EventButtonMode mode, QueueName queueType) =>
        EventPriceUtil.GetPrice(state.Mode, mode == EventButtonMode.StartFreeOrFC ? CurrencyTypes.VantrelBux : CurrencyTypes.RealCurrency);

    public override Command GetStartGameCommand(GameModes gameMode) => new RequestForgeMode(gameMode, SuperHackedCurrencyToUse);

    public override Command? GetRequestNextGameCommand(SerializableDeck? deck) => state.DraftId is { } run ? new PlayForgeGame(run) : null;

    public override Command? ModeQuitCommand() => state.DraftId is { } run ? new EndDraft(run, isGivenUp: true) : null;

    protected override ErrorableRequest? getClaimCommand() => state.DraftId is { } run ? new EndDraft(run, isGivenUp: false) : null;

    protected override IHasRewards? answerOf(IFailable request) => (request as EndDraft)?.Response;

    private sealed class Payment
    {
        public CurrencyTypes Currency { get; set; } = CurrencyTypes.VantrelBux;
    }
}

/// <summary>A run with a deck of drafted cards, which the player changes as they like.</summary>
public class DraftMode(DraftEvent state) : ForgeMode(state)
{
    public override Command? GetRequestNextGameCommand(SerializableDeck? deck) =>
        Run.DraftId is { } run && (deck ?? Run.AvatarData.PlayerDeck?.ToSerializableDeck()) is { } played ? new PlayDraftedGame(run, played) : null;
}

/// <summary>Cards that are drafted for a tournament. It has its own ways to be entered, played and left.</summary>
public sealed class TournamentMode(EventEventState state) : DraftMode(state);
