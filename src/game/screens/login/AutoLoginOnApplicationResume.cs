using System.Collections;
using vantrel.login.data;

namespace vantrel.login;

/// <summary>
/// A phone ends the session of a game that it has set aside. Whoever takes it up again plays here, whatever has ended the session: they are
/// signed in again by themselves.
/// </summary>
public sealed class AutoLoginOnApplicationResume : Component
{
    /// <summary>By then the end has shown, in seconds.</summary>
    [Authored]
    public float TimeToWaitForDisconnect = 5;

    private AppPersistenceObject lasting = null!;
    private StepTask? watch;

    protected override void OnStarted()
    {
        if (this.GetComponent<AppPersistenceObject>() is var found && found.Exists())
        {
            lasting = found;
        }
        else
        {
            Log.Error("AutoLoginOnApplicationResume is not on the AppPersistenceObject, so it won't work!", this);
            Enabled = false;
        }
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused && Enabled)
        {
            watch?.Stop();
            watch = StartTask(watchForDisconnect());
        }
    }

    private IEnumerator watchForDisconnect()
    {
        for (var waited = 0f; waited < TimeToWaitForDisconnect; waited += Time.UnscaledDelta)
        {
            if (SessionMonitor.DisconnectError.Length > 0 && lasting.AppPersistentData.TryGetOne(out StartUpData? start))
            {
                start.AutoLoginFromDisconnect = true;
                yield break;
            }

            yield return null;
        }
    }
}
