/*
 * Adds nothing to the base class's set-up and supplies a localization error handler, made on first
 * read unless one was set before.
 */
namespace vrk.core.sqlite.localization;

/// <summary>A database without tables of its own.</summary>
public sealed class LocalizationReleaseDB : CoreDB
{
    private ILocalizationErrorHandler? errorHandler;

    public override IErrorHandler ErrorHandler
    {
        get => errorHandler ??= new DefaultLocalizationErrorHandler(this);
        // Null is refused, and a handler that isn't an ILocalizationErrorHandler fails the cast.
        set => errorHandler =
            (ILocalizationErrorHandler)(value ?? throw new InvalidOperationException("Cannot set ErrorHandler to null"));
    }

    protected override void initialize()
    {
    }
}
