/*
 * Settles for a gauntlet what runs in general leave open: its price, the commands that go on with
 * it or quit it, the request that claims its rewards, and where an answer holds them.
 */
using vantrel.cards;
using vantrel.commands;
using vantrel.decks.formats;
using vantrel.matchmaking;
using vrk.core.collection;
using vrk.core.decks;

namespace vantrel.runs.gauntlet;

/// <summary>A run with a deck of the player's own.</summary>
public sealed class GauntletMode(GauntletEventState state) : EventModeData(state)
{
    private const int gems = 50;

    public override bool ShowDeckSelect => true;

    public override int GetCost(EventButtonMode mode, QueueName queueType) => mode == EventButtonMode.StartFreeOrFC ? 0 : gems;

    /// <summary>It begins with the choice of a deck, as <see cref="CommonCommandsUtil"/> knows.</summary>
    public override Command? GetStartGameCommand(GameModes gameMode) => null;

    /// <summary>
    /// The deck goes unused: with no deck selection, PlayGauntletGame sends only
    /// RequestSurvivalGame, and the gauntlet keeps the deck that it began with.
    /// </summary>
    public override Command GetRequestNextGameCommand(SerializableDeck? deck) =>
        new PlayGauntletGame(requireDeckSelection: false, PregameDeckFormatUtil.GetDeckFormatIDFromPrefs());

    public override Command ModeQuitCommand() => new ResetSurvival();

    public override string ToString() => $"[GauntletMode: {state}, Rewards.Count={ChestRewards.Count}]";

    protected override ErrorableRequest getClaimCommand() => new ClaimGauntletRewards();

    /// <summary>
    /// Both requests are answered with a SurvivalModeOver, so giving up can bring rewards just as
    /// claiming does.
    /// </summary>
    protected override IHasRewards? answerOf(IFailable request) => request switch
    {
        ClaimGauntletRewards claim => claim.Response,
        ResetSurvival reset => reset.Message,
        _ => null,
    };

    protected override bool hasTriumphed(StatusData? opponents) => opponents?.WonAllRounds == true;
}
