using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace vrk.core.commands;

/// <summary>Knows every command of the game that exists and is not over, without keeping it alive. Tells of them from the newest to the oldest.</summary>
public static class CommandRegistry
{
    private static readonly PerGame<Entries> runningCommands = new(static () => new Entries(), outlivesRestart: true);

    /// <summary>Called for each command as it is made, on any thread. Without a game there is nobody to tell.</summary>
    public static void NewCommand(Command command)
    {
        if (Engine.TryCurrent is not null)
        {
            runningCommands.Value.Add(command);
        }
    }

    /// <summary>Drops the entries of commands that are over or gone.</summary>
    public static void PurgeDeadCommands() => runningCommands.Value.Purge();

    public static IEnumerable<Command> GetAllCommands() => runningCommands.Value.List();

    /// <summary>Those that have not taken their first step.</summary>
    public static IEnumerable<Command> GetPendingCommands() => GetAllCommands().Where(static command => !command.Started);

    public static IEnumerable<Command> GetRunningCommands() => GetAllCommands().Where(static command => command.Started);

    /// <summary>Whether a command of a kind is running. Cheap enough to ask in each frame.</summary>
    public static bool IsRunning<T>()
        where T : Command => runningCommands.Value.Has<T>();

    /// <summary>Commands are made all the time, and most are soon over. So a new one takes the entry of another that is, if one lies near.</summary>
    private sealed class Entries : IDisposable
    {
        private readonly Lock turn = new();
        private readonly List<(WeakGCHandle<Command> Handle, long Number)> entries = [];
        private int last;
        private long made;

        public void Add(Command command)
        {
            lock (turn)
            {
                for (var tries = Math.Min(2, entries.Count); tries > 0; tries--)
                {
                    last = last + 1 < entries.Count ? last + 1 : 0;
                    var handle = entries[last].Handle;

                    if (!isAlive(handle, out _))
                    {
                        handle.SetTarget(command);
                        entries[last] = (handle, ++made);
                        return;
                    }
                }

                entries.Add((new WeakGCHandle<Command>(command), ++made));
            }
        }

        public List<Command> List()
        {
            var found = new List<(Command Command, long Number)>();

            lock (turn)
            {
                foreach (var (handle, number) in entries)
                {
                    if (isAlive(handle, out var command))
                    {
                        found.Add((command, number));
                    }
                }
            }

            found.Sort(static (one, other) => other.Number.CompareTo(one.Number));
            return found.ConvertAll(static entry => entry.Command);
        }

        public bool Has<T>()
        {
            lock (turn)
            {
                foreach (var (handle, _) in entries)
                {
                    if (isAlive(handle, out var command) && command is T && command.Started)
                    {
                        return true;
                    }
                }
            }

            return false;
        }

        public void Purge() => remove(static handle => !isAlive(handle, out _));

        public void Dispose() => remove(static _ => true);

        private static bool isAlive(WeakGCHandle<Command> handle, [MaybeNullWhen(false)] out Command command) =>
            handle.TryGetTarget(out command) && !command.IsOver;

        private void remove(Predicate<WeakGCHandle<Command>> isDropped)
        {
            lock (turn)
            {
                entries.RemoveAll(entry =>
                {
                    var (handle, _) = entry;
                    var drops = isDropped(handle);

                    if (drops)
                    {
                        handle.Dispose();
                    }

                    return drops;
                });
            }
        }
    }
}
