namespace vrk.core.commands;

/// <summary>A queue that can be kept from taking up waiting commands. The current one runs on.</summary>
public class PauseableCommandQueue : CommandQueue
{
    public bool IsDequeuePaused { get; set; }

    protected override bool getIsDequeuePaused() => IsDequeuePaused;
}
