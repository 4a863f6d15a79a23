/*
 * Looks up the trigger authored for the player's round result and sets it on the animator whenever
 * the model changes.
 */
using vantrel.tournaments.data;
using vrk.engine.animation;

namespace vantrel.tournaments.views;

/// <summary>Has the animator beside it show how the player gets into a round.</summary>
public sealed class AnimateTournamentPlayerRoundResult : Subscriber<TournamentPlayerRoundResultData>
{
    [Authored]
    private AnimationMapping[] animationMappings = [];

    protected override void modelChanged()
    {
        // The first mapping for a result wins, and later duplicates are ignored. A result without
        // a mapping leaves the animator as it is.
        if (Array.Find(animationMappings, mapping => mapping.ResultType == Model!.Result) is { } found)
        {
            this.GetComponentOrThrow<Animator>().SetTrigger(found.TriggerName);
        }
    }

    public sealed class AnimationMapping
    {
        [Authored]
        public TournamentPlayerRoundResultData.ResultType ResultType { get; set; }

        [Authored]
        public string TriggerName { get; set; } = "";
    }
}
