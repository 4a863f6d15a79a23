/*
 * Checks how a request to quit is settled through the handlers of Asked. A test subscribes its
 * answers, requests to quit, runs a frame and then reads IsAgreed. One refusal keeps the program
 * open, but neither a destroyed component nor a handler that throws can hold it back.
 */
using vrk.testing;

namespace vrk.engine.tests.host;

public sealed class QuitTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AQuitIsAsked_MayBeRefused_AndRequestedAgain()
    {
        var questions = 0;
        var ready = false;
        game.Engine.Quit.Asked += () =>
        {
            // Counts how often the question is put: three frames after one request leave it at 1,
            // so a refused request is not asked again by itself.
            questions++;
            return ready;
        };
        // Agrees and is subscribed last. A plain multicast call would return this last answer and
        // lose the refusal before it, so the false expected below shows that the earlier answer
        // counts too.
        game.Engine.Quit.Asked += () => true;

        game.Host.RequestQuit();
        game.RunFrames(3);
        Assert.Equal((1, false), (questions, game.Engine.Quit.IsAgreed));

        ready = true;
        game.Engine.Quit.Request(3);
        game.RunFrame();
        Assert.Equal((2, true, 3), (questions, game.Engine.Quit.IsAgreed, game.Engine.Quit.ExitCode));
    }

    /// <summary>Nobody could close the window any more.</summary>
    [Fact]
    public void ADestroyedObject_CannotRefuse()
    {
        var refuser = game.Add<Refuser>();
        game.Engine.Quit.Asked += refuser.Refuse;
        // Goes before the question is put, while its handler is still subscribed and would answer
        // false.
        refuser.Object.DestroyNow();
        game.Engine.Quit.Request();
        game.RunFrame();

        Assert.True(game.Engine.Quit.IsAgreed);
    }

    [Fact]
    public void AFaultyQuestion_DoesNotKeepTheProgramOpen()
    {
        game.ExpectsErrors = true;
        game.Engine.Quit.Asked += () => throw new InvalidOperationException("broken");
        game.Engine.Quit.Request();
        game.RunFrame();

        Assert.True(game.Engine.Quit.IsAgreed);
        Assert.Contains(game.Log, entry => entry.Contains("broken"));
    }

    private sealed class Refuser : Component
    {
        public bool Refuse() => false;
    }
}
