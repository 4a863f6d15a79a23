/*
 * Listens for the two possible answers, and either one stores its value in the preferences and
 * ends the wait. There is no time limit, so without an answer the command goes on waiting until
 * something stops it.
 */
using System.Collections;
using vantrel.preferences;
using vrk.core.match.messages;

namespace vantrel.login;

/// <summary>Waits for the server's word on whether a match went on without the player, and remembers it.</summary>
public sealed class WaitForInMatchStatus : Command
{
    private bool responseReceived;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<PlayerStillInGame>(inGame);
        session.AddListener<PlayerNotInGame>(notInGame);

        try
        {
            while (!responseReceived)
            {
                yield return null;
            }
        }
        finally
        {
            // In a finally block, so that the listeners also go if the waiting ends early by an
            // exception or disposal.
            session.RemoveListener<PlayerStillInGame>(inGame);
            session.RemoveListener<PlayerNotInGame>(notInGame);
        }
    }

    private void inGame() => answer(true);

    private void notInGame() => answer(false);

    private void answer(bool isInGame)
    {
        responseReceived = true;
        Prefs.Instance.WasLastInGame.Set(isInGame);
    }
}
