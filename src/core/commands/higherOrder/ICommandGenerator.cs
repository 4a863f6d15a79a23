namespace vrk.core.commands.higherOrder;

/// <summary>A command together with what is to follow it.</summary>
public interface ICommandGenerator
{
    Command Source { get; }

    /// <summary>Makes a new command from the finished source.</summary>
    Command Generate();
}
