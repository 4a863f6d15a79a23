/*
 * Passes each call on to a SqliteLocaleRepository that it adds to its own object. It doesn't open
 * the database itself: InitializeLocalization finds a component of that type and does so.
 */
using vrk.core.errors;
using vrk.core.localization.service;
using vrk.core.sqlite.localization;

namespace vantrel.localization;

/// <summary>Keeps the server's texts in the game's database, which it brings along.</summary>
public sealed class VantrelLocaleRepository : Component, ILocaleRepository
{
    /// <summary>
    /// Null until OnCreated has run; a call before that throws.
    /// </summary>
    private SqliteLocaleRepository repository = null!;

    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases) => repository.Write(releases);

    public void Write(IReadOnlyDictionary<string, LocalizationRelease> releases, out ErrorInfo error) =>
        repository.Write(releases, out error);

    public Dictionary<string, string> GetChecksums() => repository.GetChecksums();

    public Dictionary<string, string> GetChecksums(out ErrorInfo error) => repository.GetChecksums(out error);

    public void Clear() => repository.Clear();

    protected override void OnCreated() => repository = Object.AddComponent<SqliteLocaleRepository>();
}
