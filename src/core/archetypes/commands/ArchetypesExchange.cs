using System.Collections;
using vrk.core.archetypes.messages;
using vrk.core.commands;
using vrk.core.zarnServer;

namespace vrk.core.archetypes.commands;

/// <summary>Waits for the server to send its archetypes or to confirm those that the client keeps, or for the session's end.</summary>
internal sealed class ArchetypesExchange(SessionProvider sessionProvider, GetProtobufAllArchetypesList? request) : Command
{
    private bool disconnected;

    /// <summary>The server's list; null if it sent none.</summary>
    public ProtoAllArchetypesFound? Found { get; private set; }

    public bool ChecksumMatched { get; private set; }

    protected override IEnumerator execute()
    {
        sessionProvider.AddListener<SessionProvider.Disconnected>(giveUp);
        sessionProvider.AddListener<ProtoAllArchetypesFound>(take);
        sessionProvider.AddListener<AllArchetypesChecksumMatch>(confirm);

        try
        {
            if (request is not null)
            {
                sessionProvider.Write(request);
            }

            while (Found is null && !ChecksumMatched && !disconnected)
            {
                yield return null;
            }
        }
        finally
        {
            sessionProvider.RemoveListener<SessionProvider.Disconnected>(giveUp);
            sessionProvider.RemoveListener<ProtoAllArchetypesFound>(take);
            sessionProvider.RemoveListener<AllArchetypesChecksumMatch>(confirm);
        }
    }

    private void take(ProtoAllArchetypesFound message) => Found = message;

    private void confirm() => ChecksumMatched = true;

    private void giveUp() => disconnected = true;
}
