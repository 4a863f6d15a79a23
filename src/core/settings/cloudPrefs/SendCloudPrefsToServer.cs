using System.Text;
using vrk.core.account.messages;
using vrk.core.attributes;
using vrk.core.errors;

namespace vrk.core.settings.cloudPrefs;

/// <summary>Has the game server keep a text for the client. It fails when the server refuses, or the session ends.</summary>
public sealed class SendCloudPrefsToServer(string data) : RequestCommand, IFailable
{
    /// <summary>In bytes. The server refuses texts of this size and above.</summary>
    public const int MAX_MESSAGE_SIZE = 950000;

    public const int MessageSizeError = -2;

    public const string MessageSizeException = "account.clientStorage.uploadSizeError";

    public ErrorInfo Status { get; private set; }

    protected override void addResponseListeners()
    {
        listen<AccountPropertiesUpdated>(onUpdated);
        listen<ClientStorageError>(onError);
    }

    protected override void sendRequest()
    {
        if (Encoding.UTF8.GetByteCount(data) >= MAX_MESSAGE_SIZE)
        {
            Status = new ErrorInfo { Code = MessageSizeError, Exception = new InvalidOperationException(MessageSizeException) };
            WaitingForResponse = false;
        }
        else
        {
            Session.Write(new SetClientStorage(data));
        }
    }

    protected override void fail(ErrorInfo error) => Status = error;

    private void onUpdated(AccountPropertiesUpdated message) =>
        WaitingForResponse &= !message.Attributes.HasAttribute(CoreAttributes.ClientStorageVersion.Key);

    private void onError(ClientStorageError message) => giveUp(new InvalidOperationException(message.Error));
}
