using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.sound;

namespace vantrel.sound;

/// <summary>Plays a sound, and ends with it. Interrupted, it ends at once, and never plays if it had not begun.</summary>
/// <param name="audioItemID">The sound's name.</param>
/// <param name="parent">Where it is heard; null for everywhere.</param>
/// <param name="keepAttached">Whether it follows its place.</param>
public class PlayAudio(string audioItemID, Transform? parent = null, bool keepAttached = false) : Command, IInterruptable
{
    private PlayAudioCommand? audioCommand;

    public bool Interrupted { get; private set; }

    public string AudioItemID => audioItemID;

    public Transform? AudioParentTransform => parent;

    public bool KeepAudioAttachedToTransform => keepAttached;

    public bool Playing => !Completed;

    public virtual void Interrupt()
    {
        Interrupted = true;
        audioCommand?.AudioObject?.Stop();
        MarkCompleted();
        Dispose();
    }

    public override string ToString() => $"PlayAudio: {audioItemID}";

    protected override IEnumerator execute()
    {
        if (Interrupted || !tryMakeCommand(out audioCommand))
        {
            yield break;
        }

        foreach (var step in audioCommand)
        {
            yield return step;
        }
    }

    private bool tryMakeCommand([NotNullWhen(true)] out PlayAudioCommand? command)
    {
        try
        {
            command = parent.Exists()
                ? AudioUtil.PlayCommand(audioItemID, parent.Position, keepAttached ? parent : null)
                : AudioUtil.PlayCommand(audioItemID);
            return true;
        }
        catch (Exception failure)
        {
            Log.Warning($"Failed to play audio item: '{audioItemID}' due to exception: {failure}");
            command = null;
            return false;
        }
    }
}
