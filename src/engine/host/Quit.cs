namespace vrk.engine.host;

/// <summary>
/// Every end of the program goes through here: the window's close button, the system, the game itself. At the end of the
/// frame those who listen are asked and may refuse, for example to ask the player first and request it again later.
/// When nobody refuses, the frame was the last: all scenes are destroyed with their hooks, and the process ends.
/// </summary>
public sealed class Quit
{
    private Listeners<Func<bool>> asked;
    private bool requested;

    internal Quit(IHost host) => host.QuitRequested += () => Request();

    /// <summary>
    /// Answers whether the program may end now. All are asked, also after a refusal, but nobody who was destroyed.
    /// </summary>
    public event Func<bool> Asked
    {
        add => asked.Add(value);
        remove => asked.Remove(value);
    }

    public bool IsAgreed { get; private set; }

    /// <summary>What the process tells whoever started it; 0 for success.</summary>
    public int ExitCode { get; private set; }

    /// <summary>Asks for the program to end. Returns at once.</summary>
    public void Request(int exitCode = 0)
    {
        requested = true;
        ExitCode = exitCode;
    }

    internal void Decide()
    {
        if (requested && !IsAgreed)
        {
            requested = false;
            IsAgreed = ask();
        }
    }

    private bool ask()
    {
        var agreed = true;

        // One that fails has refused nothing: its fault must not leave the player with a window that cannot be closed.
        asked.Tell(listener => agreed &= listener());
        return agreed;
    }
}
