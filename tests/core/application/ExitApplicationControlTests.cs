/*
 * Checks the sequence by which the application quits. A request first goes to the endorser, if
 * there is one, whose handlers may deny it; a forced quit skips that answer. Then the blocking
 * handlers' commands run, then the other quit handlers are told, and at last the engine's Quit is
 * agreed. The tests add Worker, Told and Veto to stand for these three roles, and they write what
 * happens into one shared trace. Frames have to run for the sequence to advance.
 */
using System.Collections;
using vrk.core.application;
using vrk.core.endorsement;
using vrk.core.tests.commands;
using vrk.testing;

namespace vrk.core.tests.application;

public sealed class ExitApplicationControlTests : IDisposable
{
    private readonly HeadlessGame game = new();
    /// <summary>
    /// Commands and parts write into this same list, so it shows their order across the whole
    /// sequence.
    /// </summary>
    private readonly List<string> trace = [];
    private readonly ExitApplicationControl control;

    public ExitApplicationControlTests() => control = game.AddService<ExitApplicationControl>();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("window")]
    [InlineData("request")]
    [InlineData("request twice, window")]
    [InlineData("force, request")]
    [InlineData("global")]
    public void Quit_RunsOneSequence_HoweverOftenItIsAskedFor(string ways)
    {
        // The broken worker and the failing handler both throw, and their exceptions are expected
        // in the log.
        game.ExpectsErrors = true;
        add<Worker>("slow").Work = new Traced(trace, "slow", 3);
        add<Worker>("quick").Work = new Traced(trace, "quick", 0);
        // It has no Work, so it throws when asked for its command. The other workers must still be
        // waited for.
        add<Worker>("broken");
        add<Told>("failing").Fails = true;
        add<Told>("last");
        add<Told>("inactive").SetActive(false);
        game.RunFrame();

        foreach (var way in ways.Split(", "))
        {
            ask(way);
        }

        // The slow work is not finished after three frames, so nobody may have been told yet,
        // however the quit was asked for.
        game.RunFrames(3);
        Assert.False(game.Engine.Quit.IsAgreed);
        Assert.DoesNotContain("last told", trace);
        game.RunUntil(() => game.Engine.Quit.IsAgreed);

        // The handler that throws does not keep the next one from being told, and the inactive one
        // is left out.
        Assert.Equal(["failing told", "last told"], trace.FindAll(static entry => entry.EndsWith("told")));
        // The work ends once even for "request twice, window", which asks three times.
        Assert.Equal(1, trace.Count(static entry => entry == "slow ended"));
        Assert.Equal(["Exception: InvalidOperationException: no work", "Exception: IOException: last words"], game.Log);
    }

    [Fact]
    public void DeniedQuit_CanBeAskedForAgain()
    {
        // The veto has no answer yet, so the first request stays pending. The second one joins it,
        // and the handler is asked only once.
        var veto = addVeto();
        game.Host.RequestQuit();
        game.RunFrame();
        game.Host.RequestQuit();
        game.RunFrame();
        Assert.Equal(1, veto.Asked);

        veto.Answer = false;
        game.RunFrames(3);
        Assert.False(game.Engine.Quit.IsAgreed);

        // A denial ends the pending request, so this is a new one and the handler is asked a
        // second time.
        veto.Answer = true;
        control.RequestQuit();
        game.RunUntil(() => game.Engine.Quit.IsAgreed);
        Assert.Equal(2, veto.Asked);
    }

    [Fact]
    public void ForcedQuit_DoesNotWaitForTheAnswer()
    {
        var veto = addVeto();
        add<Told>("a");
        control.RequestQuit();
        game.RunFrame();
        // The work is added while the request is still waiting for its answer, so that the forced
        // sequence is still running when the denial comes.
        add<Worker>("slow").Work = new Traced(trace, "slow", 4);
        control.ForceQuit();
        game.RunFrame();
        // The late denial must neither stop the forced quit nor start a second one: "a" is told
        // exactly once.
        veto.Answer = false;
        game.RunUntil(() => game.Engine.Quit.IsAgreed);

        Assert.Equal("a told", Assert.Single(trace, static entry => entry.EndsWith("told")));
    }

    [Fact]
    public void WorkWithoutEnd_DelaysTheQuitByFiveSeconds()
    {
        // This command never ends, so only the time limit can let the quit go on.
        add<Worker>("endless").Work = new Until(static () => false);
        control.ForceQuit();
        game.RunUntil(() => game.Engine.Quit.IsAgreed);

        // The limit is measured on the unscaled clock, with a tenth of a second to spare for whole
        // frames.
        Assert.Equal(5, game.Engine.Clock.Unscaled, 0.1);
        Assert.StartsWith("Warning: The application quits without waiting any longer for Until", Assert.Single(game.Log));
    }

    [Fact]
    public void Quit_HoldsWhereTheSessionEndsMeanwhile_AndAllBeginsAnew()
    {
        add<Worker>("endless").Work = new Until(static () => false);
        control.ForceQuit();
        game.RunFrames(2);
        Assert.False(game.Engine.Quit.IsAgreed);
        // With the control gone nobody is left to finish the sequence. The quit must be agreed by
        // the next frame, not dropped.
        control.Object.DestroyNow();
        game.RunFrame();
        Assert.True(game.Engine.Quit.IsAgreed);
    }

    [Fact]
    public void WithoutControl_TheProgramEndsAtOnce()
    {
        control.Object.DestroyNow();
        add<Told>("a");
        // The static call works without a control, but then no handler is told, so the trace stays
        // empty.
        ExitApplicationControl.GlobalForceQuit();
        game.RunFrame();

        Assert.True(game.Engine.Quit.IsAgreed);
        Assert.Empty(trace);
    }

    /// <summary>
    /// The default case takes both "request" and "request twice", and asks twice for either.
    /// </summary>
    private void ask(string way)
    {
        switch (way)
        {
            case "window":
                game.Host.RequestQuit();
                break;
            case "force":
                control.ForceQuit();
                break;
            case "global":
                ExitApplicationControl.GlobalForceQuit();
                break;
            default:
                control.RequestQuit();
                control.RequestQuit();
                break;
        }
    }

    /// <summary>
    /// The shared trace is handed over after the part has been added. Whatever a part wrote while
    /// being added would land in its own list.
    /// </summary>
    private T add<T>(string name)
        where T : Part, new()
    {
        var part = game.Add<T>(name);
        part.Trace = trace;
        return part;
    }

    /// <summary>
    /// The endorser has to exist before the quit is requested, for the veto to be asked.
    /// </summary>
    private Veto addVeto()
    {
        var endorser = game.AddService<ExitEndorser>();
        var veto = new Veto();
        endorser.Subscribe(veto);
        return veto;
    }

    private abstract class Part : Component
    {
        public List<string> Trace { get; set; } = [];
    }

    private sealed class Worker : Part, IBlockingApplicationQuitHandler
    {
        public Command? Work { get; set; }

        /// <summary>
        /// A missing command is an exception here, which is how "broken" fails.
        /// </summary>
        public Command HandleBlockingApplicationQuit() => Work ?? throw new InvalidOperationException("no work");
    }

    private sealed class Told : Part, IApplicationQuitHandler
    {
        public bool Fails { get; set; }

        public void HandleApplicationQuit()
        {
            Trace.Add($"{Name} told");

            if (Fails)
            {
                throw new IOException("last words");
            }
        }
    }

    private sealed class ExitEndorser : SubscribableEndorser<ExitApplicationRequest>;

    private sealed class Veto : IRequestHandler<ExitApplicationRequest>
    {
        public int Asked { get; private set; }

        /// <summary>Whether the application may quit. Null takes time to think.</summary>
        public bool? Answer { get; set; }

        /// <summary>
        /// As an iterator it runs only when it is advanced, so Asked counts handlers that have
        /// begun. It yields until a test sets Answer, and then denies the request if the answer is
        /// false.
        /// </summary>
        public IEnumerator Handle(ExitApplicationRequest request)
        {
            Asked++;

            while (Answer is null)
            {
                yield return null;
            }

            request.Denied = !Answer.Value;
        }
    }
}
