/*
 * Settings for a database at the given path, with nothing prebuilt named.
 */
using vrk.core.sqlite;

namespace vantrel.benchmarks.database;

internal sealed record DatabaseConfig(string DbPath) : IDatabaseConfig
{
    public int SchemaVersion => 1;

    public string? PrebuiltPath => null;

    public string? PrebuiltVersion => null;
}
