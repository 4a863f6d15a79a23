/*
 * Describes the run that is played with a deck the player brings, and the messages that tell the
 * client about it. SurvivalStatus is worked out from the Run whenever it is needed, and goes out
 * wrapped in SurvivalModeStatus when the client asks or starts, or in SurvivalModeProgress through
 * Tell.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.runs.gauntlet;

/// <summary>The player's own deck against eight.</summary>
internal sealed class Gauntlet : RunMode
{
    private const int stars = 400681;

    public static readonly Gauntlet Mode = new();

    public override string Feature => "Survival";

    public override int? Stars => stars;

    public override object Tell(LocalServer server, Account account, Run run) => new SurvivalModeProgress(SurvivalStatus.Of(run));
}

internal sealed record SurvivalModeStatus([property: JsonPropertyName("Status")] SurvivalStatus Status);

/// <summary>A match has moved the run on.</summary>
internal sealed record SurvivalModeProgress([property: JsonPropertyName("NewStatus")] SurvivalStatus NewStatus);

/// <param name="Name">Whether it goes on.</param>
internal sealed record SurvivalStatus(
    string Name,
    [property: JsonPropertyName("Opponents")] RunOpponent[] Opponents,
    [property: JsonPropertyName("PlayerDeck")] Guid PlayerDeck,
    [property: JsonPropertyName("Losses")] int Losses,
    [property: JsonPropertyName("LivesRemaining")] int LivesRemaining)
{
    /// <summary>
    /// Lives left aren't stored but counted from the losses: with three lives and one loss, two
    /// remain. The name is the text that goes out for the run's state.
    /// </summary>
    public static SurvivalStatus Of(Run run) => new(
        run.IsOver ? "SurvivalCompleted" : "SurvivalInProgress", RunOpponent.Of(run), run.DeckID, run.LostTo.Count, run.Lives - run.LostTo.Count);
}

/// <summary>The run is over for good.</summary>
[KeysAsWritten]
internal sealed record SurvivalModeOver(IReadOnlyList<Reward> Rewards) : Offer;

internal sealed record SurvivalModeError(LocalizableText Msg);
