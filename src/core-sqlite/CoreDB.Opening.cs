using vrk.core.application;
using vrk.core.settings.prefs;

namespace vrk.core.sqlite;

/// <remarks>Which file is used, replaced or left alone.</remarks>
public abstract partial class CoreDB
{
    /// <summary>Opens the database, and builds what is missing or out of date.</summary>
    /// <param name="config">Where it is and what it looks like.</param>
    /// <param name="useExclusiveMode">
    /// Locks the file for as long as it is open. Only on phones: on a desktop several clients may run side by side.
    /// </param>
    /// <param name="readOnly">Not possible on a desktop.</param>
    public void Init(IDatabaseConfig config, bool useExclusiveMode, bool readOnly)
    {
        ArgumentNullException.ThrowIfNull(config);

        if (config.DbPath == InMemoryDbPath && readOnly)
        {
            throw new InvalidOperationException($"Cannot initialize in-memory DB {GetType().Name} as read-only.");
        }

        if (Initialized)
        {
            throw new InvalidOperationException($"DB {GetType().Name} already initialized!");
        }

        Config = config;
        ReadOnly = readOnly;
        this.useExclusiveMode = useExclusiveMode;
        open(config, usesFile: config.DbPath != InMemoryDbPath);
    }

    /// <summary>Opens the database, and replaces it if it is damaged.</summary>
    /// <inheritdoc cref="Init"/>
    public void InitWithIntegrityCheck(IDatabaseConfig config, bool useExclusiveMode, bool readOnly)
    {
        Init(config, useExclusiveMode, readOnly);

        if (passesCheck("quick_check", out var result))
        {
            return;
        }

        if (SQLite3.IsBusy(result))
        {
            Close(cleanUpManagedReferences: true);
        }
        else
        {
            Log.Warning($"DB {GetType().Name} failed integrity check, recreating");
            CloseAndDelete();
        }

        // A file that is still there belongs to another client as well.
        open(config, usesFile: config.DbPath != InMemoryDbPath && !File.Exists(config.DbPath));
    }

    private static bool hasNewPrebuilt(IDatabaseConfig config) =>
        !string.IsNullOrEmpty(config.PrebuiltVersion)
        && VRKPlayerPrefs.GetString(config.DbPath) != config.PrebuiltVersion
        && PrebuiltDatabase.IsAvailable(config.PrebuiltPath);

    private void open(IDatabaseConfig config, bool usesFile)
    {
        try
        {
            if (!usesFile || !tryOpenFile(config))
            {
                openInMemory();
            }
        }
        catch
        {
            Close(cleanUpManagedReferences: true);
            throw;
        }

        Initialized = true;

        if (Finder.TryFind(out watchdog))
        {
            watchdog.OnMemoryWarningResolution += FreeMemory;
        }
    }

    private void openInMemory()
    {
        try
        {
            connect(InMemoryDbPath);
        }
        catch (SQLiteException failure)
        {
            Log.Exception(failure);
            ExitApplicationControl.GlobalForceQuit();
        }

        prepare();
    }

    /// <returns>False if this run has to do without a file.</returns>
    private bool tryOpenFile(IDatabaseConfig config)
    {
        file = new DatabaseFile(config.DbPath);

        try
        {
            if (file.Share() && openFile(config, file) && file.Share())
            {
                return true;
            }
        }
        catch (SQLiteException failure) when (SQLite3.IsBusy(failure.Result))
        {
            // Somebody has been at work in it for seconds, which says nothing about its state.
        }
        catch (Exception failure) when (failure is SQLiteException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to initialize DB Connection at path {config.DbPath} (new)");
            Log.Exception(failure);
        }

        Log.Warning($"{config.DbPath} is in use or cannot be written. DB {GetType().Name} stays in memory this time.");
        disconnect();
        file.Dispose();
        file = null;
        return false;
    }

    /// <returns>False if the file would have to change, and another client uses it.</returns>
    private bool openFile(IDatabaseConfig config, DatabaseFile file)
    {
        var isReady = tryUse(config.DbPath, "existing");

        if (isReady && !hasNewPrebuilt(config))
        {
            return true;
        }

        if (ReadOnly)
        {
            throw new InvalidOperationException("We were told to open DB in read-only mode, but it requires creation/changes!");
        }

        if (!file.ClaimAlone())
        {
            return isReady;
        }

        // Tables can be brought up to date now, and another client may just have done all that is needed.
        isReady = isReady || tryUse(config.DbPath, "existing");

        if (!isReady || hasNewPrebuilt(config))
        {
            isReady = installPrebuilt(config, file, isReady);
        }

        if (!isReady)
        {
            file.Delete();
            connect(config.DbPath);
            prepare();
        }

        return true;
    }

    /// <summary>Opens the file as it is, or with new tables if no other client needs the old ones.</summary>
    /// <param name="path">The file.</param>
    /// <param name="origin">Where it comes from, for the log.</param>
    /// <returns>False if there is none that this program can use.</returns>
    private bool tryUse(string path, string origin)
    {
        if (!File.Exists(path))
        {
            return false;
        }

        try
        {
            connect(path);
            demand(runPragma("PRAGMA user_version", out var version), "CoreDB.Init, GetPragma for user_version");

            if (version == StringUtil.IntToString(schemaVersion) && prepare())
            {
                return true;
            }
        }
        catch (Exception failure) when (failure is NotSupportedException || (failure is SQLiteException sql && !SQLite3.IsBusy(sql.Result)))
        {
            Log.Error($"Failed to initialize DB Connection for {GetType().Name} ({origin})");
            Log.Exception(failure);
        }

        disconnect();
        return false;
    }

    /// <summary>
    /// Puts the ready-made database in the place of the present one. Only then its version is noted: if no good one can be
    /// had, everything stays as it is, and the next start tries again.
    /// </summary>
    /// <returns>Whether the database is ready, as it may have been before.</returns>
    private bool installPrebuilt(IDatabaseConfig config, DatabaseFile file, bool isReady)
    {
        var copy = config.DbPath + ".prebuilt";

        if (!PrebuiltDatabase.TryFetch(config.PrebuiltPath, copy, schemaVersion))
        {
            return isReady;
        }

        disconnect();
        file.Replace(copy);

        if (!tryUse(config.DbPath, "after prebuilt copy"))
        {
            return false;
        }

        if (!string.IsNullOrEmpty(config.PrebuiltVersion))
        {
            VRKPlayerPrefs.SetString(config.DbPath, config.PrebuiltVersion);
            VRKPlayerPrefs.Save();
        }

        return true;
    }
}
