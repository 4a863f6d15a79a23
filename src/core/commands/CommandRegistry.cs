using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace vrk.core.commands;

/// <summary>
/// Knows every command of the game that exists and is not over, without keeping it alive. The sequences are lazy, run from
/// the newest command to the oldest, and lock the registry until they are walked to the end or disposed.
/// </summary>
public static class CommandRegistry
{
    private static readonly PerGame<Entries> runningCommands = new(static () => new Entries(), outlivesRestart: true);

    /// <summary>Called for each command as it is made, on any thread. Without a game there is nobody to tell.</summary>
    public static void NewCommand(Command command)
    {
        if (Engine.TryCurrent is null)
        {
            return;
        }

        var entry = new WeakGCHandle<Command>(command);
        var commands = runningCommands.Value;

        lock (commands)
        {
            commands.Add(entry);
        }
    }

    /// <summary>Drops the entries of commands that are over or gone.</summary>
    public static void PurgeDeadCommands()
    {
        var commands = runningCommands.Value;

        lock (commands)
        {
            commands.RemoveAll(static entry => !isAlive(entry, out _) && release(entry));
        }
    }

    public static IEnumerable<Command> GetAllCommands() => walk(static _ => true);

    /// <summary>Those that have not taken their first step.</summary>
    public static IEnumerable<Command> GetPendingCommands() => walk(static command => !command.Started);

    public static IEnumerable<Command> GetRunningCommands() => walk(static command => command.Started);

    private static IEnumerable<Command> walk(Func<Command, bool> accepts)
    {
        var commands = runningCommands.Value;

        lock (commands)
        {
            for (var i = commands.Count - 1; i >= 0; i--)
            {
                if (!isAlive(commands[i], out var command))
                {
                    release(commands[i]);
                    commands.RemoveAt(i);
                }
                else if (accepts(command))
                {
                    yield return command;
                }
            }
        }
    }

    private static bool isAlive(WeakGCHandle<Command> entry, [MaybeNullWhen(false)] out Command command) =>
        entry.TryGetTarget(out command) && !command.IsOver;

    private static bool release(WeakGCHandle<Command> entry)
    {
        entry.Dispose();
        return true;
    }

    /// <summary>Handles cost less than references that the runtime has to clean up, and commands are made all the time.</summary>
    private sealed class Entries : List<WeakGCHandle<Command>>, IDisposable
    {
        public void Dispose()
        {
            lock (this)
            {
                ForEach(static entry => release(entry));
                Clear();
            }
        }
    }
}
