/*
 * Keeps a text in step with the progress of a live round: start puts in the words for a round that
 * is yet to begin, and each dirtyUpdate replaces them from the model.
 */
using vrk.engine.drawing;

namespace vantrel.tournaments.bracket;

/// <summary>Says which part of a live round is played.</summary>
public sealed class SynchronousSubRoundRenderer : VersionedSubscriber<TournamentSynchronousRoundsData>
{
    private const string ROUND_KEY = "tournament.currentround.header";
    private const string FIRST_ROUND_STARTING_SOON_KEY = "tournament.currentround.startingsoon";
    private const string ALL_ROUNDS_FINISHED_KEY = "tournament.currentround.completed";

    [Authored]
    private bool showRoundNumberOnly;

    [Authored]
    private Text text = null!;

    protected override void start() => text.Value = L.LT(FIRST_ROUND_STARTING_SOON_KEY);

    /// <summary>
    /// Completion is tested first, so it wins over any current number. A current part that is null
    /// or 0 counts as not begun; part 2 of 3 gives "2/3", with or without the header before it.
    /// </summary>
    protected override void dirtyUpdate() => text.Value = Model!.AllSubRoundsComplete ? L.LT(ALL_ROUNDS_FINISHED_KEY)
        : Model.GetCurrentSubRound() is not (> 0 and var current) ? L.LT(FIRST_ROUND_STARTING_SOON_KEY)
        : showRoundNumberOnly ? $"{current}/{Model.NumSubRounds}"
        : $"{L.LT(ROUND_KEY)} {current}/{Model.NumSubRounds}";
}
