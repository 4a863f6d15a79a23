namespace vrk.core.logging;

/// <summary>Gets each new error of the client once, on the main thread, see <see cref="ClientErrorReporter"/>.</summary>
public interface IClientErrorHandler
{
    /// <param name="errorMessage">What the log says.</param>
    /// <param name="stackTrace">Where it happened.</param>
    /// <param name="additionalInfo">What the game was doing.</param>
    void HandleError(string errorMessage, string stackTrace, string additionalInfo);
}
