namespace vrk.core.commands.higherOrder;

/// <summary>A command, and how the one is made that is to follow it.</summary>
public class CommandGenerator<TSource>(TSource sourceCommand, Func<TSource, Command> generator) : ICommandGenerator
    where TSource : Command
{
    public Command Source => sourceCommand;

    public Command Generate() => generator(sourceCommand);
}

/// <summary>Makes generators for a <see cref="Junction"/> without naming their type.</summary>
public static class Generator
{
    public static ICommandGenerator Gen<TSource>(TSource source, Func<TSource, Command> generator)
        where TSource : Command => new CommandGenerator<TSource>(source, generator);
}
