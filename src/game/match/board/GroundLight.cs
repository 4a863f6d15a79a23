using vantrel.cards;
using vantrel.match.state;
using vrk.engine.animation;

namespace vantrel.match.board;

/// <summary>Has the light lie on the half of the player whose turn it is, as far as that has been shown, and says whose it is.</summary>
public sealed class GroundLight : Component
{
    private static readonly int theirs = Animator.HashOf("Theirs");

    [Authored]
    private Animator ground = null!;

    [Authored]
    private SceneObject mySign = null!;

    [Authored]
    private SceneObject theirSign = null!;

    /// <summary>The player's turn begins.</summary>
    [Authored]
    private SceneEvent onMyTurn = new();

    private AnimationMatchData match = null!;
    private ulong shownVersion;

    protected override void OnStarted() => match = Finder.FindOrThrow<AnimationMatchData>();

    protected override void OnFrame()
    {
        if (match.Initialized
            && match.CurrentPhase != Phases.StartGame
            && match.ActivePlayer is { Value: not null, Version: var version }
            && version != shownVersion)
        {
            shownVersion = version;
            var isTheirs = match.ActiveSide == Player.Player2;
            ground.SetBool(theirs, isTheirs);
            mySign.SetActive(!isTheirs);
            theirSign.SetActive(isTheirs);

            if (!isTheirs)
            {
                onMyTurn.Invoke();
            }
        }
    }
}
