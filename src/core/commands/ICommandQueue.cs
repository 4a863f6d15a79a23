namespace vrk.core.commands;

/// <summary>Runs commands one after another.</summary>
public interface ICommandQueue
{
    /// <summary>Whether a command runs or waits.</summary>
    bool Active { get; }

    /// <summary>Adds a command at the end. On an idle queue it takes its first step inside this call.</summary>
    void Enqueue(Command command);

    /// <summary>Whether the command runs or waits here.</summary>
    bool Contains(Command? command);

    /// <summary>Drops all that wait.</summary>
    void Clear();
}
