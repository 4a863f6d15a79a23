/*
 * Sets two animator flags once, at the start, from the avatar data of both player entities.
 * Nothing here follows a later change.
 */
using vantrel.match.state;
using vantrel.profile;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.hud;

/// <summary>Tells the animator that shows how both players meet which of them has a premium picture.</summary>
public sealed class AnimateMulliganVersusClash : Component
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string playerOnePremiumParam = "IsPremiumP1";

    [Authored]
    private string playerTwoPremiumParam = "IsPremiumP2";

    protected override void OnStarted()
    {
        var match = AnimationMatchData.Find();
        animator.SetBool(playerOnePremiumParam, isPremium(match.Player1Entity));
        animator.SetBool(playerTwoPremiumParam, isPremium(match.Player2Entity));
    }

    /// <summary>
    /// Comparing with true turns a missing player or missing AvatarData into false, so the animator
    /// gets a definite value either way.
    /// </summary>
    private static bool isPremium(EntityComponent? player) => player?.TryGetOne<AvatarData>()?.AvatarIsPremium == true;
}
