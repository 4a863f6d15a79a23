using vantrel.input;
using vantrel.preferences;
using vrk.engine.animation;

namespace vantrel.match.combat;

/// <summary>Shakes the camera, and what the player holds in their hands, when something heavy happens. A player can have the camera stay still.</summary>
public sealed class CameraShakeAnim : Component
{
    public const int AvatarDeathShakeStrength = 8;

    private static readonly int strengthParameter = Animator.HashOf("DamageDone");

    [Authored]
    private Animator cameraAnimator = null!;

    [Authored]
    private GamepadRumble gamepadRumble = null!;

    private int idleState;

    /// <summary>Raised with the strength, also if the player wants the camera to stay still.</summary>
    public event Action<int>? CameraShakeStarted;

    public void PerformAvatarDamagedShake(int damageDealt) => shake("AvatarDamaged", damageDealt, requiresIdle: true);

    public void PerformNonAvatarEntityDamagedShake(int damageDealt) => shake("TokenDamaged", damageDealt, requiresIdle: true);

    public void PerformGenericShake(int strengthValue) => shake("StartGenericShake", strengthValue, requiresIdle: true);

    /// <summary>Any of the movements that the camera knows, whatever else it is doing.</summary>
    public void PerformNamedShake(string name)
    {
        if (Prefs.Instance.EnableScreenShake)
        {
            cameraAnimator.SetTrigger(name);
        }

        gamepadRumble.PlaySmallRumble();
    }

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

        CameraShakeStarted?.Invoke(strength);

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
