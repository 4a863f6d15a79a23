using System.Collections;
using vrk.core.errors;

namespace vrk.core.commands;

/// <summary>
/// Builds larger operations from smaller ones. Chains can look at how their parts ended:
/// <c>buy.ThenMaybe(show).OrElse(error => complain(error))</c>. An exception counts as a failure of code −1. A failure skips
/// every further <c>ThenMaybe</c> and becomes the chain's status; once <c>OrElse</c> has dealt with it, the chain has succeeded.
/// </summary>
public static partial class DecoratorExtensions
{
    /// <inheritdoc cref="ExceptionHandledCommand"/>
    public static IFailable WithExceptionHandling(this IEnumerator command) => new ExceptionHandledCommand(command);

    /// <inheritdoc cref="Validator{T}"/>
    public static IFailable Validate<T>(this T command, Func<T, ErrorInfo> validator)
        where T : IEnumerator => new Validator<T>(command, validator);

    /// <summary>Lets a command that has succeeded by its own status be judged once more.</summary>
    public static IFailable AndValidate<T>(this T command, Func<T, ErrorInfo> validator)
        where T : IFailable =>
        command.Validate(finished => finished.Status is { Failed: true } failure ? failure : validator(finished));

    public static IFailable ThenMaybe(this IEnumerator command, Action then) =>
        command.ifSucceeded(() => succeeding(new AtomicAction(then)));

    public static IFailable ThenMaybe(this IEnumerator command, IEnumerator then) => command.ifSucceeded(() => succeeding(then));

    public static IFailable ThenMaybe(this IEnumerator command, IFailable then) => command.ifSucceeded(() => then);

    public static IFailable ThenMaybe<T>(this T command, Action<T> then)
        where T : IEnumerator => command.ifSucceeded(() => succeeding(new AtomicAction<T>(then, command)));

    public static IFailable ThenMaybe<T>(this T command, Func<T, IEnumerator> then)
        where T : IEnumerator => command.ifSucceeded(() => succeeding(then(command)));

    public static IFailable ThenMaybe<T>(this T command, Func<T, IFailable> then)
        where T : IEnumerator => command.ifSucceeded(() => then(command));

    public static IFailable OrElse(this IEnumerator command, Action orElse) =>
        command.ifFailed(_ => succeeding(new AtomicAction(orElse)));

    public static IFailable OrElse(this IEnumerator command, IEnumerator orElse) => command.ifFailed(_ => succeeding(orElse));

    /// <summary>The chain succeeds, however the other operation ends.</summary>
    public static IFailable OrElse(this IEnumerator command, IFailable orElse) => command.ifFailed(_ => succeeding(orElse));

    public static IFailable OrElse(this IEnumerator command, Action<ErrorInfo> orFail) =>
        command.ifFailed(error => succeeding(new AtomicAction<ErrorInfo>(orFail, error)));

    public static IFailable OrElse(this IEnumerator command, Func<ErrorInfo, IEnumerator> orFail) =>
        command.ifFailed(error => succeeding(orFail(error)));

    /// <summary>The chain's status becomes that of the operation which the callback returns.</summary>
    public static IFailable OrElse(this IEnumerator command, Func<ErrorInfo, IFailable> orFail) => command.ifFailed(orFail);

    public static IFailable OrHandleError(this IEnumerator command, IHandleErrorInfo handler) => command.OrElse(handler.Handle);

    /// <inheritdoc cref="InterruptCommandOnAction"/>
    public static IFailable WithInterruptOnAction(this IEnumerator command, Func<bool> shouldInterrupt) =>
        new InterruptCommandOnAction(command, shouldInterrupt);

    /// <inheritdoc cref="commands.WithBlockingInputContext"/>
    public static Command WithBlockingInputContext(this IEnumerator command) => new WithBlockingInputContext(command);

    private static IFailable succeeding(IEnumerator command) => command.Validate(static _ => ErrorInfo.NONE);

    private static FailableEither ifSucceeded(this IEnumerator command, Func<IFailable> then)
    {
        var safe = command.WithExceptionHandling();
        return new FailableEither(safe, then, () => new FallThroughCommand(safe.Status));
    }

    private static FailableEither ifFailed(this IEnumerator command, Func<ErrorInfo, IFailable> orElse)
    {
        var safe = command.WithExceptionHandling();
        return new FailableEither(safe, static () => new FallThroughCommand(ErrorInfo.NONE), () => orElse(safe.Status));
    }
}
