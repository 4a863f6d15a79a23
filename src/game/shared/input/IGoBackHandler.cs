namespace vantrel.input;

/// <summary>A screen on which the player may have begun something. Going back takes that back first; only then do the options open.</summary>
public interface IGoBackHandler
{
    /// <returns>Whether there was anything to take back.</returns>
    bool TryGoBack();
}
