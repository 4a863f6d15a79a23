namespace vrk.core.settings.config;

public interface IConfigReadable
{
    /// <returns>The value; null if there is none.</returns>
    string? Get(string? key);
}
