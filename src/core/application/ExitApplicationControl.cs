using System.Collections;
using vrk.core.endorsement;

namespace vrk.core.application;

/// <summary>
/// Turns every quit, whoever asks for it, into one orderly sequence: whoever endorses an <see cref="ExitApplicationRequest"/>
/// may deny it, blocking handlers finish their work, all handlers are told, and the process ends.
/// </summary>
public sealed class ExitApplicationControl : Component
{
    /// <summary>How many seconds the blocking handlers have. Nobody may keep the window from closing.</summary>
    private const float longestGoodbye = 5;

    private int sequences;
    private bool quitting;
    private bool isLeaving;
    private bool quitApproved;

    /// <summary>Whether a quit is under way. It may still be denied.</summary>
    public bool IsQuitting => quitting;

    /// <summary>Quits in an orderly way if the scene has a control, and at the end of this frame otherwise.</summary>
    public static void GlobalForceQuit()
    {
        if (Finder.TryFind(out ExitApplicationControl? control))
        {
            control.ForceQuit();
        }
        else
        {
            Engine.Current.Quit.Request();
        }
    }

    /// <summary>Quits unless that is denied. While the application quits already, this does nothing.</summary>
    public void RequestQuit()
    {
        if (!quitting)
        {
            StartTask(quit(asks: true));
        }
    }

    /// <summary>Quits without asking. If the question has been asked already, its answer counts no longer.</summary>
    public void ForceQuit()
    {
        if (!isLeaving)
        {
            StartTask(quit(asks: false));
        }
    }

    protected override void OnEnabled() => Engine.Current.Quit.Asked += wantsToQuit;

    protected override void OnDisabled() => Engine.Current.Quit.Asked -= wantsToQuit;

    /// <summary>Refuses every quit but the one that the sequence itself asks for in the end.</summary>
    private bool wantsToQuit()
    {
        if (!quitApproved)
        {
            RequestQuit();
        }

        return quitApproved;
    }

    private IEnumerator quit(bool asks)
    {
        var sequence = ++sequences;
        quitting = true;

        try
        {
            if (asks && Finder.TryFind(out IEndorser<ExitApplicationRequest>? endorser))
            {
                var request = new ExitApplicationRequest();
                yield return endorser.Endorse(request);

                if (request.Denied || sequence != sequences)
                {
                    yield break;
                }
            }

            isLeaving = true;
            yield return finishWork();
            tellHandlers();
            quitApproved = true;
            Engine.Current.Quit.Request(Engine.Current.Quit.ExitCode);
        }
        finally
        {
            if (sequence == sequences && !quitApproved)
            {
                if (isLeaving)
                {
                    // The session has ended meanwhile, and all scenes begin anew. Nobody has to quit a second time for that.
                    Engine.Current.Quit.Request(Engine.Current.Quit.ExitCode);
                }

                quitting = isLeaving = false;
            }
        }
    }

    private IEnumerator finishWork()
    {
        var work = new List<(StepTask Task, Command Command)>();

        foreach (var handler in GameObjectUtil.GetMonoInterfacesInScene<IBlockingApplicationQuitHandler>())
        {
            try
            {
                var command = handler.HandleBlockingApplicationQuit();
                work.Add((StartTask(command), command));
            }
            catch (Exception failure)
            {
                Log.Exception(failure, handler as Component);
            }
        }

        var start = Time.Unscaled;

        while (work.Find(static part => !part.Task.IsEnded) is { Command: { } unfinished })
        {
            if ((float)(Time.Unscaled - start) >= longestGoodbye)
            {
                Log.Warning($"The application quits without waiting any longer for {unfinished}.");
                break;
            }

            yield return null;
        }
    }

    private static void tellHandlers()
    {
        foreach (var handler in GameObjectUtil.GetMonoInterfacesInScene<IApplicationQuitHandler>())
        {
            try
            {
                handler.HandleApplicationQuit();
            }
            catch (Exception failure)
            {
                Log.Exception(failure, handler as Component);
            }
        }
    }
}
