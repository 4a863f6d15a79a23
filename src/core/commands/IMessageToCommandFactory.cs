namespace vrk.core.commands;

/// <summary>Knows what is to be done about messages.</summary>
public interface IMessageToCommandFactory
{
    /// <returns>Null if there is nothing to do.</returns>
    Command? Create(object message);
}
