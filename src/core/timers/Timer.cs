namespace vrk.core.timers;

/// <summary>A clock of the server, for those who show it.</summary>
public sealed class Timer(MutableTimer source) : IVersionedModel
{
    public TimerID ID => source.ID;

    /// <inheritdoc cref="MutableTimer.Current"/>
    public TimeSpan Current => source.Current;

    public bool Running => source.Running;

    public bool Paused => source.Paused;

    /// <inheritdoc cref="MutableTimer.ChangeRate"/>
    public long ChangeRate => source.ChangeRate;

    /// <inheritdoc cref="MutableTimer.Version"/>
    public ulong Version => source.Version;

    /// <inheritdoc cref="MutableTimer.GetEvent"/>
    public long GetEvent(string name) => source.GetEvent(name);

    public bool TryGetEvent(string name, out long remaining) => source.TryGetEvent(name, out remaining);

    public override string ToString() => source.ToString();
}
