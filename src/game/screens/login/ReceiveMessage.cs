using System.Collections;

namespace vantrel.login;

/// <summary>Waits for a message of the server. One that comes before the command runs counts, too; the end of the session ends it.</summary>
public sealed class ReceiveMessage<TMessage> : Command
    where TMessage : VRKEvent
{
    private readonly SessionProvider session = SessionProvider.Find();

    public ReceiveMessage() => session.AddListener<TMessage>(take);

    /// <summary>Null until it comes, or for ever if the session has ended.</summary>
    public TMessage? Msg { get; private set; }

    protected override IEnumerator execute()
    {
        while (Msg is null && session.Exists() && session.Initialized)
        {
            yield return null;
        }
    }

    private void take(TMessage message)
    {
        Msg = message;
        session.RemoveListener<TMessage>(take);
    }
}
