namespace vrk.core.commands;

/// <summary>
/// An operation that is told when the command around it is interrupted. What must be put right however the operation ends
/// belongs into a finally block of its body instead.
/// </summary>
public interface IReceivesInterrupt
{
    void Interrupted();
}
