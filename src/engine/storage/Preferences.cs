using System.Text;

namespace vrk.engine.storage;

/// <summary>
/// The player's settings on this device: whole numbers, floats and texts under text keys. A key read as another kind
/// gives the default. Used on the main thread only.
/// <para>
/// Code asks for a flush as often as it likes; the file is written once per frame at most, away from the main thread,
/// and always before the program ends. It may hold secrets, so nobody else can read it and the log never quotes it.
/// </para>
/// <para>
/// Games that share a file leave each other's changes in it, and learn of them when they start.
/// </para>
/// <para>
/// A file that cannot be read is kept beside as ".broken", and the one before it, ".previous", is used instead.
/// </para>
/// </summary>
public sealed class Preferences
{
    /// <summary>Of the file below the player's data. Where it lies, the game has been.</summary>
    public const string FileName = "preferences.txt";

    private static readonly UTF8Encoding strictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    private readonly string path;
    private readonly Dictionary<string, object> entries;

    /// <summary>The keys that this game has changed since the last state that a writer was given. All others are as the file has them.</summary>
    private readonly HashSet<string> own = [];

    /// <summary>Held while the file is written, so that there is never a second writer.</summary>
    private readonly Lock writing = new();

    private bool flushRequested;

    /// <summary>Whether there are changes that no writer has been given yet.</summary>
    private bool changed;

    /// <summary>The state that a worker writes or is about to.</summary>
    private volatile State? handedOver;

    /// <summary>What the last attempt to write should have written, if it came to nothing.</summary>
    private volatile State? failed;

    public Preferences(string path)
    {
        this.path = path;
        AtomicFile.DeleteLeftovers(path);
        entries = load();
    }

    private string previousPath => path + ".previous";

    /// <summary>Those of the player whose data lies in this folder.</summary>
    public static Preferences In(string dataFolder) => new(Path.Combine(dataFolder, FileName));

    public int GetInt(string key, int defaultValue = 0) =>
        entries.TryGetValue(key, out var value) && value is int whole ? whole : defaultValue;

    public float GetFloat(string key, float defaultValue = 0) =>
        entries.TryGetValue(key, out var value) && value is float real ? real : defaultValue;

    public string GetString(string key, string defaultValue = "") =>
        entries.TryGetValue(key, out var value) && value is string text ? text : defaultValue;

    public void SetInt(string key, int value) => set(key, value);

    public void SetFloat(string key, float value) => set(key, value);

    /// <summary>No text is stored as an empty one.</summary>
    public void SetString(string key, string? value) => set(key, value ?? "");

    public bool Has(string key) => entries.ContainsKey(key);

    public void Delete(string key)
    {
        if (entries.Remove(key))
        {
            noteChange(key);
        }
    }

    public void DeleteAll()
    {
        foreach (var key in entries.Keys)
        {
            noteChange(key);
        }

        entries.Clear();
    }

    /// <summary>Asks for the file to be written soon.</summary>
    public void RequestFlush() => flushRequested = true;

    /// <summary>
    /// Called once per frame. While an earlier state is still being written the request stands, so the last state wins.
    /// </summary>
    public void WriteIfRequested()
    {
        if (!flushRequested || handedOver is not null)
        {
            return;
        }

        flushRequested = false;

        if (changed || failed is not null)
        {
            handedOver = takeState();
            ThreadPool.QueueUserWorkItem(static preferences => preferences.writeHandedOver(), this, preferLocal: false);
        }
    }

    /// <summary>Writes what is not on disk yet, asked for or not, and returns when it is. Called before the program ends.</summary>
    public void Write()
    {
        lock (writing)
        {
            if (changed || failed is not null || handedOver is not null)
            {
                write(takeState());
            }

            // A worker that has not come round to it yet finds nothing to do.
            handedOver = null;
            flushRequested = false;
        }
    }

    private void set(string key, object value)
    {
        if (!entries.TryGetValue(key, out var old) || !old.Equals(value))
        {
            entries[key] = value;
            noteChange(key);
        }
    }

    private void noteChange(string key)
    {
        changed = true;
        own.Add(key);
    }

    /// <summary>All that there is to write, with what writers were given before and haven't written.</summary>
    private State takeState()
    {
        var state = new State(new(entries), [.. own, .. handedOver?.Own ?? [], .. failed?.Own ?? []]);
        own.Clear();
        changed = false;
        return state;
    }

    /// <summary>Another game may have written since, also what this one had changed before.</summary>
    private Dictionary<string, object> merge(State state)
    {
        if (read(path) is not { } merged)
        {
            return state.Entries;
        }

        foreach (var key in state.Own)
        {
            if (state.Entries.TryGetValue(key, out var value))
            {
                merged[key] = value;
            }
            else
            {
                merged.Remove(key);
            }
        }

        return merged;
    }

    private void writeHandedOver()
    {
        lock (writing)
        {
            if (handedOver is { } state)
            {
                write(state);
                handedOver = null;
            }
        }
    }

    private void write(State state)
    {
        try
        {
            var merged = merge(state);
            AtomicFile.Write(
                path,
                stream =>
                {
                    using var writer = new StreamWriter(stream, strictUtf8, leaveOpen: true);
                    PreferenceText.Write(merged, writer);
                },
                secret: true,
                previousPath);
            failed = null;
        }
        catch (Exception failure)
        {
            if (failed is null)
            {
                Log.Error($"The preferences cannot be written; the next flush tries again. {failure.Message}");
            }

            failed = state;
        }
    }

    private Dictionary<string, object> load()
    {
        if (read(path) is { } current)
        {
            return current;
        }

        // Also when there is no file at all: a broken one was put aside, and the program ended before it wrote again.
        var previous = read(previousPath);
        changed = previous is not null;

        if (File.Exists(path))
        {
            Log.Error($"\"{path}\" is damaged and is put aside as \".broken\". "
                + (previous is null ? "All preferences start afresh." : "Those from before its last change are used."));
            putAside();
        }

        return previous ?? [];
    }

    private void putAside()
    {
        try
        {
            File.Move(path, path + ".broken", overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"It could not be put aside. {failure.Message}");
        }
    }

    /// <summary>Nothing when the file is missing, damaged or not for us to read.</summary>
    private static Dictionary<string, object>? read(string path)
    {
        try
        {
            return File.Exists(path) ? PreferenceText.Read(strictUtf8.GetString(File.ReadAllBytes(path))) : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or DecoderFallbackException)
        {
            return null;
        }
    }

    /// <param name="Entries">All of them at one moment.</param>
    /// <param name="Own">The keys of those that this game has changed.</param>
    private sealed record State(Dictionary<string, object> Entries, HashSet<string> Own);
}
