/*
 * Join starts a coroutine that signs in, resets the told match, connects the account, match and
 * command services to the session and then initializes it. From there messages drive the rest:
 * PlayerStillInGame is answered with a reconnect, and GameEnded abandons the current match. Answer
 * lets the random answers respond to the present selection.
 */
using System.Collections;
using vantrel.match.start;
using vantrel.match.state;
using vrk.core.account;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.matchmaking.messages;

namespace vantrel.scenes;

/// <summary>Has the player play a match against the computer on the local server, where chance answers for them.</summary>
public sealed class LiveMatch : Component
{
    /// <summary>
    /// The fixed seed repeats the same sequence of random numbers in each run.
    /// </summary>
    private readonly ChanceAnswers answers = new(new Random(1));

    /// <summary>Was heard before.</summary>
    [Authored]
    private ToldMatch told = null!;

    private StepTask? joining;

    /// <summary>Begins it.</summary>
    public void Join()
    {
        // The pattern is tested before the &&. A running join blocks another; a failed sign-in
        // leaves IsAlone true, so Join can be tried again, while a successful one sets it to
        // false.
        if (joining is null or { IsEnded: true } && SessionProvider.Find() is TestSession { IsAlone: true } session)
        {
            joining = StartTask(join(session));
        }
    }

    public void Answer() => answers.Answer(Selection.Get());

    private IEnumerator join(TestSession session)
    {
        var signIn = new TestSignIn("match-begins");
        yield return signIn;

        if (signIn.Session is null)
        {
            Log.Error(signIn.Problem);
            yield break;
        }

        told.Begin([]);
        session.IsAlone = false;

        foreach (var service in new IConnectedService[]
        {
            Finder.FindOrThrow<AccountProvider>(),
            Finder.FindOrThrow<CurrentMatch>(),
            Finder.FindOrThrow<CommandParser>(),
        })
        {
            service.Connect(session);
        }

        session.AddListener<PlayerStillInGame>(comeIn);
        session.AddListener<SequenceMessage>(leaveAtTheEnd);
        // Comes last, so that the services and both listeners are in place before the session
        // starts.
        session.Initialize(signIn.Session);
    }

    private void comeIn(PlayerStillInGame message) => SessionProvider.Find().Write(new ReconnectToGame(message.GameID!));

    /// <summary>How it has ended is shown on the board alone.</summary>
    private void leaveAtTheEnd(SequenceMessage message)
    {
        if (message.Msg is GameEnded)
        {
            Finder.FindOrThrow<CurrentMatch>().Abandon();
        }
    }
}
