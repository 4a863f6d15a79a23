using System.Collections;

namespace vrk.core.binding.circuits;

/// <summary>Raises an event once at the end of the frame, however often it was asked for.</summary>
public class EventAtEndOfFrameCircuit : Component
{
    private InterruptableCommand? delayedInvoke;

    [Authored("onEndOfFrame")]
    public SceneEvent Output_OnEndOfFrame { get; } = new();

    public void Input_BeginEndOfFrameWait()
    {
        delayedInvoke?.Interrupt();
        delayedInvoke = new InterruptableCommand(invokeLater());
        CommandUtil.Execute(delayedInvoke);
    }

    private IEnumerator invokeLater()
    {
        yield return Pause.EndOfFrame;
        Output_OnEndOfFrame.Invoke();
    }
}
