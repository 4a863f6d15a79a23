/*
 * Event_SetLandingInVersusMode keeps the choice in the preferences and OnStarted gives it to the
 * animator, so the layout comes back as it was left.
 */
using vantrel.preferences;
using vrk.engine.animation;

namespace vantrel.landing;

/// <summary>Shows matches against players or the campaign first on the home screen, as the player left it.</summary>
public sealed class SetLandingAnimState : Component
{
    [Authored]
    private Animator? landingLayoutAnimator;

    [Authored]
    private string initialSetupAnimParamName = "InitialSetup";

    [Authored]
    private string versusModeAnimParamName = "Versus";

    private bool initialized;

    public void Event_SetLandingInVersusMode(bool isInVersusMode)
    {
        Prefs.Instance.IsLandingInVersusState.Set(isInVersusMode);

        // Until OnStarted has found the animator, a call only stores the preference, which
        // OnStarted then reads. Without an animator this stays false, and the access below, which
        // assumes one, isn't reached.
        if (initialized)
        {
            landingLayoutAnimator!.SetBool(versusModeAnimParamName, isInVersusMode);
        }
    }

    protected override void OnStarted()
    {
        if (!landingLayoutAnimator.Exists())
        {
            Log.Warning($"{nameof(SetLandingAnimState)} does not have a reference to the landing animator. Disabling.", this);
            Enabled = false;
            return;
        }

        landingLayoutAnimator.SetBool(versusModeAnimParamName, Prefs.Instance.IsLandingInVersusState);
        landingLayoutAnimator.SetBool(initialSetupAnimParamName, true);
        initialized = true;
    }
}
