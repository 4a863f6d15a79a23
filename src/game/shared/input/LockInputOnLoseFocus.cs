using System.Collections;
using vrk.core.input.modules;

namespace vantrel.input;

/// <summary>Keeps the player from using anything while another window is in front.</summary>
public sealed class LockInputOnLoseFocus : Component, ILockInputProcessing
{
    public bool IsInputLocked { get; private set; }

    /// <summary>A moment later, so that windows which only flash up change nothing.</summary>
    protected override void OnFocusChanged(bool focused)
    {
        StopTasks();
        StartTask(setLock(!focused));
    }

    private IEnumerator setLock(bool isLocked)
    {
        yield return new WaitForFramesAndSeconds(2, 0);
        IsInputLocked = isLocked;
    }
}
