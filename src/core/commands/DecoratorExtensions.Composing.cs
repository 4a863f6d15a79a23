using System.Collections;
using vrk.engine.animation;

namespace vrk.core.commands;

/// <remarks>
/// Those that compose, <c>load.Then(show).With(music)</c>, are for operations that just end. With callbacks they pass the finished
/// command on, so that its results can be read.
/// </remarks>
public static partial class DecoratorExtensions
{
    /// <summary>The operation itself if it is a command, otherwise a command that runs it.</summary>
    public static Command AsCommand(this IEnumerator operation) => operation as Command ?? new ExecuteEnumerator(operation);

    /// <summary>Either operation may be missing.</summary>
    public static IEnumerator Then(this IEnumerator? command, IEnumerator? then)
    {
        if (command is not null)
        {
            foreach (var step in command)
            {
                yield return step;
            }
        }

        if (then is not null)
        {
            foreach (var step in then)
            {
                yield return step;
            }
        }
    }

    public static IEnumerator Then<T>(this T command, Action action)
        where T : IEnumerator => command.Then(new AtomicAction(action));

    public static IEnumerator Then<T>(this T command, Action<T> action)
        where T : IEnumerator => command.Then(new AtomicAction<T>(action, command));

    public static IEnumerator Then<T>(this T command, Func<T, IEnumerator> thenGenerator)
        where T : IEnumerator => command.Then(static _ => true, thenGenerator);

    /// <summary>Goes on only if the condition holds when the command has finished.</summary>
    public static IEnumerator Then<T>(this T command, Func<T, bool> either, Func<T, IEnumerator> trueGenerator)
        where T : IEnumerator
    {
        foreach (var step in command)
        {
            yield return step;
        }

        if (either(command))
        {
            foreach (var step in trueGenerator(command))
            {
                yield return step;
            }
        }
    }

    /// <inheritdoc cref="Then{T}(T,Func{T,bool},Func{T,IEnumerator})"/>
    public static IEnumerator Then<T>(this T command, Func<T, bool> either, IEnumerator trueCommand)
        where T : IEnumerator => command.Then(either, _ => trueCommand);

    /// <inheritdoc cref="Then{T}(T,Func{T,bool},Func{T,IEnumerator})"/>
    public static IEnumerator Then<T>(this T command, Func<T, bool> either, Action<T> trueGenerator)
        where T : IEnumerator => command.Then(either, finished => new AtomicAction<T>(trueGenerator, finished));

    /// <inheritdoc cref="Then{T}(T,Func{T,bool},Func{T,IEnumerator})"/>
    public static IEnumerator Then<T>(this T command, Func<T, bool> either, Action trueGenerator)
        where T : IEnumerator => command.Then(either, _ => new AtomicAction(trueGenerator));

    /// <inheritdoc cref="Either{T}"/>
    public static Command ThenEither<T>(
        this T command, Func<T, bool> either, Func<T, IEnumerator> trueCommand, Func<T, IEnumerator> falseCommand)
        where T : IEnumerator => new Either<T>(command, either, trueCommand, falseCommand);

    /// <inheritdoc cref="Either{T}"/>
    public static Command ThenEither<T>(this T command, Func<T, bool> either, IEnumerator trueCommand, IEnumerator falseCommand)
        where T : IEnumerator => new Either<T>(command, either, _ => trueCommand, _ => falseCommand);

    /// <inheritdoc cref="Either{T}"/>
    public static Command ThenEither<T>(this T command, Func<T, bool> either, Action<T> trueCommand, Action<T> falseCommand)
        where T : IEnumerator =>
        new Either<T>(
            command,
            either,
            finished => new AtomicAction<T>(trueCommand, finished),
            finished => new AtomicAction<T>(falseCommand, finished));

    /// <inheritdoc cref="Either{T}"/>
    public static Command ThenEither<T>(this T command, Func<T, bool> either, Action trueCommand, Action falseCommand)
        where T : IEnumerator =>
        new Either<T>(command, either, _ => new AtomicAction(trueCommand), _ => new AtomicAction(falseCommand));

    public static IEnumerator ThenLog(this IEnumerator command, object message, bool loggingEnabled) =>
        loggingEnabled ? command.Then(() => Log.Info($"{message}")) : command;

    /// <summary>Writes the message after the command, however it ended, and reports its status.</summary>
    public static IFailable ThenMaybeLog(this IFailable command, object message, bool loggingEnabled) =>
        loggingEnabled ? command.ThenLog(message, loggingEnabled).Validate(_ => command.Status) : command;

    /// <summary>Runs both side by side; the command alone if there is no other.</summary>
    public static Command With(this IEnumerator command, Command? and) =>
        and is null ? command.AsCommand() : new ExecuteParallel(command.AsCommand(), and);

    /// <inheritdoc cref="ExecuteParallel"/>
    public static Command Parallel(this IEnumerable<Command> commands) => new ExecuteParallel(commands);

    public static Command ThenParallel(this IEnumerator command, params IEnumerable<Command> commands) =>
        new ExecuteSerial(command, commands.Parallel());

    /// <inheritdoc cref="commands.WaitFor"/>
    public static Command WaitFor(this Command toAwait) => new WaitFor(toAwait);

    /// <summary>The operation after a span of game time; the operation itself if there is none to wait.</summary>
    public static Command DelayFor(this IEnumerator delayed, float delay) =>
        delay > 0 ? new DelayFor(delayed, delay) : delayed.AsCommand();

    /// <inheritdoc cref="AsyncCommand"/>
    public static AsyncCommand AsAsync(this IEnumerator command) => new(command.AsCommand());

    /// <inheritdoc cref="InterruptableCommand"/>
    public static InterruptableCommand WithInterrupt(this IEnumerator command) => new(command);

    /// <inheritdoc cref="InterruptingCow"/>
    public static IFailable InterruptAfter(this IEnumerator command, float seconds) => command.WithInterrupt().InterruptAfter(seconds);

    /// <inheritdoc cref="InterruptingCow"/>
    public static IFailable InterruptAfter(this InterruptableCommand command, float seconds) => new InterruptingCow(command, seconds);

    /// <inheritdoc cref="TimedWarningCommand"/>
    public static Command WarningAfter(this IEnumerator command, float seconds, string message, bool asError = false) =>
        new TimedWarningCommand(command.AsCommand(), seconds, message, asError);

    /// <inheritdoc cref="commands.WithActivatedObject"/>
    public static Command WithActivatedObject(this IEnumerator command, SceneObject spinner, float after = 0) =>
        new WithActivatedObject(command, spinner, after);

    /// <inheritdoc cref="commands.WithAnimationParameter{T}"/>
    public static WithAnimationParameter<T> WithAnimationParameter<T>(this T command, Animator animator, string parameter, bool state)
        where T : IEnumerator => new(command, animator, parameter, state);
}
