using System.Collections;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// Runs the motors of the gamepad that the player uses. Several rumbles can overlap: the last one that began sets the strength, and
/// the motors stop when none is left. See <see cref="GamepadRumble"/> for the usual ones.
/// </summary>
public sealed class GamepadRumbleController : Component
{
    /// <summary>What the player has to use for it, and not by keys; empty for anything.</summary>
    [Authored]
    private string expectedInputModule = "Gamepad";

    /// <summary>In seconds, as is the long one.</summary>
    [Authored]
    private float shortRumble = 0.5f;

    [Authored]
    private float longRumble = 1;

    [Authored]
    private float smallRumble = 0.25f;

    [Authored]
    private float mediumRumble = 0.5f;

    [Authored]
    private float largeRumble = 1;

    private Gamepad? gamepad;
    private int rumblesActive;
    private int stopsOfAll;

    /// <summary>Applies to all strengths.</summary>
    [Authored]
    public float IntensityFactor { get; set; } = 1;

    public float ShortRumble => shortRumble;

    public float LongRumble => longRumble;

    public float SmallRumble => smallRumble * IntensityFactor;

    public float MediumRumble => mediumRumble * IntensityFactor;

    public float LargeRumble => largeRumble * IntensityFactor;

    /// <summary>A gamepad that lies on the table would only startle whoever plays by keys.</summary>
    private bool isInHand =>
        expectedInputModule.Length == 0 || (GameInputs.IsOnGamepad && expectedInputModule == EventSystem.Current.GetCurrentModuleType());

    private static bool isAllowed =>
        !Finder.TryFind(out AccountProvider? account) || !account.Initialized || Prefs.Instance.AllowControllerVibration.Get().Get();

    public bool StartRumble(float rumblinessFactor) => StartRumble(rumblinessFactor, rumblinessFactor);

    /// <summary>Begins a rumble that lasts until <see cref="StopRumble"/>.</summary>
    /// <param name="rumblinessFactorLeft">The strength of the heavy motor, from 0 to 1.</param>
    /// <param name="rumblinessFactorRight">That of the light one.</param>
    /// <returns>Whether it began. Only then it has to be stopped.</returns>
    public bool StartRumble(float rumblinessFactorLeft, float rumblinessFactorRight)
    {
        followGamepad();

        if (!ActiveAndEnabled || gamepad is null || !isAllowed || !isInHand)
        {
            return false;
        }

        rumblesActive++;
        gamepad.Vibrate(rumblinessFactorLeft, rumblinessFactorRight);
        return true;
    }

    /// <summary>Ends one rumble, or all.</summary>
    public void StopRumble(bool clearAllRumbles)
    {
        stopsOfAll += clearAllRumbles ? 1 : 0;
        rumblesActive = clearAllRumbles ? 0 : Math.Max(0, rumblesActive - 1);

        if (rumblesActive == 0)
        {
            gamepad?.StopVibrating();
        }
    }

    public StepTask RumbleOverTime(float rumblinessFactor, float realtimeDurationSecs) =>
        RumbleOverTime(rumblinessFactor, rumblinessFactor, realtimeDurationSecs);

    /// <inheritdoc cref="StartRumble(float,float)"/>
    /// <returns>Ends with the rumble.</returns>
    public StepTask RumbleOverTime(float rumblinessFactorLeft, float rumblinessFactorRight, float realtimeDurationSecs) =>
        StartTask(rumble(rumblinessFactorLeft, rumblinessFactorRight, realtimeDurationSecs));

    protected override void OnEnabled() => Engine.Current.Scenes.CurrentChanged += stop;

    protected override void OnFrame() => followGamepad();

    protected override void OnDisabled()
    {
        Engine.Current.Scenes.CurrentChanged -= stop;
        StopRumble(clearAllRumbles: true);
    }

    private void stop(Scene from, Scene to) => StopRumble(clearAllRumbles: true);

    private void followGamepad()
    {
        var active = Engine.Current.Input.Gamepads.Active;

        if (active != gamepad)
        {
            StopRumble(clearAllRumbles: true);
            gamepad = active;
        }
    }

    private IEnumerator rumble(float left, float right, float seconds)
    {
        if (StartRumble(left, right))
        {
            var before = stopsOfAll;
            yield return Pause.UnscaledSeconds(seconds);

            // One that was stopped with all others must not end a later one.
            if (before == stopsOfAll)
            {
                StopRumble(clearAllRumbles: false);
            }
        }
    }
}
