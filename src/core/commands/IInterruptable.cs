namespace vrk.core.commands;

/// <summary>A command that can be stopped from outside.</summary>
public interface IInterruptable
{
    /// <summary>Whether <see cref="Interrupt"/> has taken effect.</summary>
    bool Interrupted { get; }

    void Interrupt();
}
