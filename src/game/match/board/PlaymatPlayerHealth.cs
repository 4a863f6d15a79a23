/*
 * Looks up the match data and the animator once on start, then copies both players' health into
 * two integer parameters on every frame.
 */
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.board;

/// <summary>Tells the animator beside it how much health both players have left, as "Player1 Life" and "Player2 Life".</summary>
public sealed class PlaymatPlayerHealth : Component
{
    private static readonly int life1 = Animator.HashOf("Player1 Life");
    private static readonly int life2 = Animator.HashOf("Player2 Life");

    private AnimationMatchData match = null!;
    private Animator animator = null!;

    protected override void OnStarted() => (match, animator) = (AnimationMatchData.Find(), Object.GetComponent<Animator>()!);

    protected override void OnFrame()
    {
        // Until the match is initialized the animator keeps the values it has.
        if (match.Initialized)
        {
            animator.SetInteger(life1, healthOf(match.Player1Entity));
            animator.SetInteger(life2, healthOf(match.Player2Entity));
        }
    }

    /// <summary>
    /// A missing player, or one without stats, counts as 0 health, so the animator can't tell that
    /// from a player with none left.
    /// </summary>
    private static int healthOf(EntityComponent? player) => player?.TryGetOne<CardStatsData>()?.Health ?? 0;
}
