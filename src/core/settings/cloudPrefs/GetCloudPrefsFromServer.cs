using System.Collections;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.zarnServer;

namespace vrk.core.settings.cloudPrefs;

/// <summary>Gets the text that the game server keeps for the client. It fails when the server does, or the session ends.</summary>
public sealed class GetCloudPrefsFromServer : Command, IFailable
{
    private bool waitingForResponse = true;

    public ErrorInfo Status { get; private set; } = CoreErrors.UNEXPECTED_EXCEPTION;

    /// <summary>The text, once the command has succeeded.</summary>
    public string Result { get; private set; } = "";

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<ClientStorageRetrieved>(onRetrieved);
        session.AddListener<ClientStorageError>(onError);

        try
        {
            session.WriteSimpleMessage("GetClientStorage");

            while (waitingForResponse && session.Initialized)
            {
                yield return null;
            }
        }
        finally
        {
            session.RemoveListener<ClientStorageRetrieved>(onRetrieved);
            session.RemoveListener<ClientStorageError>(onError);
        }
    }

    private void onRetrieved(ClientStorageRetrieved message)
    {
        (Result, Status) = (message.Data, ErrorInfo.NONE);
        waitingForResponse = false;
    }

    private void onError(ClientStorageError message)
    {
        Status = new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = new InvalidOperationException(message.Error) };
        waitingForResponse = false;
    }
}
