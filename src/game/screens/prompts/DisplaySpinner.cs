using System.Collections;
using vrk.engine.drawing;

namespace vantrel.prompts;

/// <summary>Shows that something takes its time, once it does. Input goes on: what keeps the player waiting uses a <see cref="Spinner"/>.</summary>
public sealed class DisplaySpinner : Component
{
    [Authored]
    private SceneObject spinnerDialog = null!;

    /// <summary>In seconds.</summary>
    [Authored]
    private float spinnerDelay;

    [Authored]
    private string spinnerLocKey = "";

    [Authored]
    private Text spinnerLabel = null!;

    private StepTask? delay;

    public void ShowSpinner()
    {
        delay?.Stop();
        delay = StartTask(show());
    }

    public void DismissSpinner()
    {
        delay?.Stop();
        spinnerDialog.SetActive(false);
    }

    protected override void OnStarted() => spinnerLabel.Key = spinnerLocKey;

    private IEnumerator show()
    {
        yield return Pause.Seconds(spinnerDelay);
        spinnerDialog.SetActive(true);
    }
}
