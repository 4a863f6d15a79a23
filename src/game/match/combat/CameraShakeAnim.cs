using vantrel.input;
using vantrel.preferences;
using vrk.engine.animation;

namespace vantrel.match.combat;

/// <summary>Shakes the camera, and what the player holds in his hands, when something heavy happens. A player can have the camera stay still.</summary>
public sealed class CameraShakeAnim : Component
{
    public const int AvatarDeathShakeStrength = 8;

    private static readonly int strengthParameter = Animator.HashOf("DamageDone");

    [Authored]
    private Animator cameraAnimator = null!;

    [Authored]
    private GamepadRumble gamepadRumble = null!;

    private int idleState;

    public void PerformAvatarDamagedShake(int damageDealt) => shake("AvatarDamaged", damageDealt, requiresIdle: true);

    public void PerformNonAvatarEntityDamagedShake(int damageDealt) => shake("TokenDamaged", damageDealt, requiresIdle: true);

    /// <summary>The end of a match interrupts any other shake.</summary>
    public void AvatarDeath() => shake("AvatarDeath", AvatarDeathShakeStrength, requiresIdle: false);

    protected override void OnStarted() => idleState = cameraAnimator.GetState().PathHash;

    private void shake(string trigger, int strength, bool requiresIdle)
    {
        if (requiresIdle && cameraAnimator.GetState().PathHash != idleState)
        {
            return;
        }

        if (Prefs.Instance.EnableScreenShake)
        {
            cameraAnimator.SetInteger(strengthParameter, strength);
            cameraAnimator.SetTrigger(trigger);
        }

        if (strength < 5)
        {
            gamepadRumble.PlaySmallRumble();
        }
        else if (strength < AvatarDeathShakeStrength)
        {
            gamepadRumble.PlayMediumRumble();
        }
        else
        {
            gamepadRumble.PlayLargeRumble();
        }
    }
}
