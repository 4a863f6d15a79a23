public interface IConfigReadable
{
    /// <returns>The value; null if there is none.</returns>
    string? Get(string? key);
}
