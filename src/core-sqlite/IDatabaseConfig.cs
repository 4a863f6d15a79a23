namespace vrk.core.sqlite;

/// <summary>Where a database is kept and what it has to look like.</summary>
public interface IDatabaseConfig
{
    /// <summary>A file of another version is replaced.</summary>
    int SchemaVersion { get; }

    /// <summary>The file, or <see cref="CoreDB.InMemoryDbPath"/>.</summary>
    string DbPath { get; }

    /// <summary>A file or web address of a ready-made database to start from.</summary>
    string? PrebuiltPath { get; }

    /// <summary>A new version replaces what the database holds.</summary>
    string? PrebuiltVersion { get; }
}
