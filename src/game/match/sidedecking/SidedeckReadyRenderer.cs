/*
 * Drives three animator flags, exactly one of which is true after each update that has a model.
 * Readiness is worked out in dirtyUpdate and kept in isReady, while lateness is asked of the timer
 * anew in every update, so the lamp can turn red without any change to the ready data.
 */
using vantrel.match.state;
using vrk.engine.animation;

namespace vantrel.match.sidedecking;

/// <summary>A player's lamp: it tells whether their deck is ready, and turns red while it isn't and little time is left.</summary>
public sealed class SidedeckReadyRenderer : VersionedSubscriber<SidedeckReadyData>
{
    [Authored]
    private Animator animator = null!;

    /// <summary>Whether it is the player's own, and not the opponent's.</summary>
    [Authored]
    private bool player1 = true;

    [Authored]
    private float warnAtSeconds = 30;

    [Authored]
    private string unreadyRedParam = "Unready_Red";

    [Authored]
    private string unreadyBlueParam = "Unready_Blue";

    [Authored]
    private string readyParam = "Ready";

    private (int Red, int Blue, int Ready) hashes;
    private SidedeckTimerData timerData = null!;
    private bool isReady;

    protected override void start()
    {
        base.start();
        hashes = (Animator.HashOf(unreadyRedParam), Animator.HashOf(unreadyBlueParam), Animator.HashOf(readyParam));
    }

    protected override void dataChanged()
    {
        base.dataChanged();
        // The timer is taken from the same data as the model, so it has to be fetched again
        // whenever that data is replaced.
        timerData = Data!.GetOne<SidedeckTimerData>();
    }

    protected override void dirtyUpdate()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        // A side without an account id counts as not ready.
        isReady = (player1 ? match.Player1AccountID : match.Player2AccountID) is { } player && Model!.ReadyPlayers.Contains(player);
    }

    protected override void update()
    {
        base.update();

        if (Model is not null)
        {
            // With 30 seconds set, a player who isn't ready gets Blue until PercentOfWarning rises
            // above 0, then Red; one who is ready gets neither.
            var isLate = timerData.PercentOfWarning(warnAtSeconds) > 0;
            animator.SetBool(hashes.Red, !isReady && isLate);
            animator.SetBool(hashes.Blue, !isReady && !isLate);
            animator.SetBool(hashes.Ready, isReady);
        }
    }
}
