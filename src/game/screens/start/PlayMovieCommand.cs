using System.Collections;
using vrk.core.input.presses;
using vrk.engine.drawing;
using vrk.engine.sound;

namespace vantrel.start;

/// <summary>Shows a film until its end, or until the player has seen enough.</summary>
/// <param name="videoPlayer">What shows it.</param>
/// <param name="audioCategory">That of its sound; without one, or while that is silent, nothing is heard.</param>
/// <param name="isSkippable">Whether any key, button or press ends it.</param>
/// <param name="fadeOnSkipSeconds">How long picture and sound then take to fade.</param>
public sealed class PlayMovieCommand(VideoPlayer videoPlayer, SoundCategory? audioCategory, bool isSkippable, float fadeOnSkipSeconds) : Command
{
    private bool hitError;

    protected override IEnumerator execute()
    {
        var (presses, devices) = (Finder.TryFind<InputManager>(), Engine.Current.Input);
        videoPlayer.IsHeard = audioCategory is { TotalVolume: > 0 };
        videoPlayer.ErrorReceived += fail;
        videoPlayer.Prepare();

        while (!videoPlayer.IsPrepared && !hitError)
        {
            yield return null;
        }

        videoPlayer.ErrorReceived -= fail;

        if (hitError)
        {
            yield break;
        }

        videoPlayer.Play();

        while (videoPlayer.IsPlaying)
        {
            if (isSkippable && ((presses.Exists() && presses.AnyPressStarted) || devices.Keyboard.Strokes.Length > 0 || devices.Gamepads.AnyWentDown))
            {
                yield return fade();
                yield break;
            }

            yield return null;
        }
    }

    private void fail(string message)
    {
        Log.Error(message);
        hitError = true;
    }

    private IEnumerator fade()
    {
        for (var left = fadeOnSkipSeconds; left > 0; left -= Time.Delta)
        {
            videoPlayer.Volume = videoPlayer.Alpha = left / fadeOnSkipSeconds;
            yield return null;
        }

        videoPlayer.Alpha = 0;
        videoPlayer.Stop();
    }
}
