using vrk.core.archetypes.messages;
using vrk.core.errors;

namespace vrk.core.archetypes.commands;

/// <summary>Waits for the server to send its archetypes or to confirm those that the client keeps, or for the session's end.</summary>
/// <param name="sessionProvider">The way to the server.</param>
/// <param name="request">Null if the server answers unasked.</param>
internal sealed class ArchetypesExchange(SessionProvider sessionProvider, GetProtobufAllArchetypesList? request)
    : RequestCommand(sessionProvider)
{
    /// <summary>The server's list; null if it sent none.</summary>
    public ProtoAllArchetypesFound? Found { get; private set; }

    public bool ChecksumMatched { get; private set; }

    protected override void addResponseListeners()
    {
        listen<ProtoAllArchetypesFound>(take);
        listen<AllArchetypesChecksumMatch>(confirm);
    }

    protected override void sendRequest()
    {
        if (request is not null)
        {
            Session.Write(request);
        }
    }

    protected override void fail(ErrorInfo error)
    {
    }

    private void take(ProtoAllArchetypesFound message)
    {
        Found = message;
        WaitingForResponse = false;
    }

    private void confirm(AllArchetypesChecksumMatch message)
    {
        ChecksumMatched = true;
        WaitingForResponse = false;
    }
}
