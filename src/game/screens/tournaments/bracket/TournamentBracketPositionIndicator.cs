/*
 * Drives an animator from the bound player: a model change sets the lasting bool, while
 * StingIndicator fires a trigger once on request, which a column does for all its indicators.
 */
using vantrel.tournaments.data;
using vrk.engine.animation;

namespace vantrel.tournaments.bracket;

/// <summary>Marks the player's own place.</summary>
public sealed class TournamentBracketPositionIndicator : Subscriber<TournamentMatchPlayerData>
{
    [Authored]
    private string showIndicatorParam = "ShowIndicator";

    [Authored]
    private string stingIndicatorParam = "Stinger";

    private Animator animator = null!;

    /// <summary>Has the player notice it.</summary>
    public void StingIndicator()
    {
        // The column calls this for everybody in it, so those who aren't the player, or have no
        // model, must drop out here.
        if (Model is { IsCurrentPlayerPosition: true })
        {
            animator.SetTrigger(stingIndicatorParam);
        }
    }

    protected override void start() => animator = this.GetComponentOrThrow<Animator>();

    protected override void modelChanged() => animator.SetBool(showIndicatorParam, Model!.IsCurrentPlayerPosition);
}
