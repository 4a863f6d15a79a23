using vantrel.context;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.store.purchases;
using vrk.core.matchmaking;

namespace vantrel.runs.gauntlet;

/// <summary>Begins a gauntlet with the deck that the player has chosen.</summary>
public sealed class BeginSurvival(SelectDeck select) : TransactionRequest<SurvivalModeStatus, SurvivalModeError>(TransactionType.JoinEvent)
{
    protected override void sendRequest() => Session.Write(new SurvivalModeStart(select.SelectedID!));

    protected override string getErrorMessage(SurvivalModeError message) => message.Msg?.DisplayText ?? "";
}

/// <summary>Gets the player what their gauntlet has brought.</summary>
public sealed class ClaimGauntletRewards() : TransactionRequest<SurvivalModeOver, SurvivalModeError>(TransactionType.ClaimRewards)
{
    protected override void sendRequest() => Session.WriteSimpleMessage("SurvivalModeClaimRewards");

    protected override string getErrorMessage(SurvivalModeError message) => message.Msg?.DisplayText ?? "";
}

/// <summary>Gives up the gauntlet.</summary>
public sealed class ResetSurvival() : TransactionRequest<SurvivalModeOver, SurvivalModeError>(TransactionType.ClaimRewards)
{
    /// <summary>The answer; null until it is there, and after a refusal.</summary>
    public SurvivalModeOver? Message => Response;

    protected override void sendRequest() => Session.WriteSimpleMessage("SurvivalModeReset");

    protected override string getErrorMessage(SurvivalModeError message) => message.Msg?.DisplayText ?? "";
}

/// <summary>Asks for the match against whoever is next.</summary>
public sealed class RequestSurvivalGame : MatchRequest
{
    protected override IRequest GetRequest() => new SurvivalModePlayGame();

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.Gauntlet });
}
