/*
 * Derives the database path from the cache's name, so that "bundleCache" gives "bundleCacheDB.db",
 * without a prebuilt database.
 */
using vrk.core.fileio;
using vrk.core.sqlite;

namespace vrk.core.bundles.cache;

public sealed class BundleCacheDBConfig(string cacheName) : IDatabaseConfig
{
    public int SchemaVersion => 1;

    public string DbPath { get; } = Paths.AppDataPath($"{cacheName}DB.db");

    public string? PrebuiltPath => null;

    public string? PrebuiltVersion => null;
}
