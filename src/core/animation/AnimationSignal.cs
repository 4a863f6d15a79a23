namespace vrk.core.animation;

/// <summary>
/// Lets code wait until an animation has come to a certain point, at which its clip calls <see cref="RaiseSignal"/>. A signal
/// counts until the component is disabled, also for those who begin to wait later.
/// </summary>
public sealed class AnimationSignal : Component
{
    private readonly HashSet<string> signals = [];

    public void RaiseSignal(string signal) => signals.Add(signal);

    /// <summary>Waits on the scene's executor.</summary>
    public StepTask WaitForSignal(string signal) => CommandUtil.Execute(GetWaitForSignal(signal));

    /// <summary>A command that is over once the signal was raised, or the component is destroyed.</summary>
    public Command GetWaitForSignal(string signal) => new Until(() => !this.Exists() || signals.Contains(signal));

    protected override void OnDisabled() => signals.Clear();
}
