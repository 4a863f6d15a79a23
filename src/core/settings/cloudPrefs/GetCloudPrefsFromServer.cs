using vrk.core.errors;

namespace vrk.core.settings.cloudPrefs;

/// <summary>Gets the text that the game server keeps for the client. It fails when the server does, or the session ends.</summary>
public sealed class GetCloudPrefsFromServer : RequestCommand, IFailable
{
    public ErrorInfo Status { get; private set; } = CoreErrors.UNEXPECTED_EXCEPTION;

    /// <summary>The text, once the command has succeeded.</summary>
    public string Result { get; private set; } = "";

    protected override void addResponseListeners()
    {
        listen<ClientStorageRetrieved>(onRetrieved);
        listen<ClientStorageError>(onError);
    }

    protected override void sendRequest() => Session.WriteSimpleMessage("GetClientStorage");

    protected override void fail(ErrorInfo error) => Status = error;

    private void onRetrieved(ClientStorageRetrieved message)
    {
        (Result, Status) = (message.Data, ErrorInfo.NONE);
        WaitingForResponse = false;
    }

    private void onError(ClientStorageError message) => giveUp(new InvalidOperationException(message.Error));
}
