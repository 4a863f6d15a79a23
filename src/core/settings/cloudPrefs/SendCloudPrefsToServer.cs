using System.Collections;
using System.Text;
using vrk.core.account.messages;
using vrk.core.attributes;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.zarnServer;

namespace vrk.core.settings.cloudPrefs;

/// <summary>Has the game server keep a text for the client. It fails when the server refuses, or the session ends.</summary>
public sealed class SendCloudPrefsToServer(string data) : Command, IFailable
{
    /// <summary>In bytes. The server refuses texts of this size and above.</summary>
    public const int MAX_MESSAGE_SIZE = 950000;

    public const int MessageSizeError = -2;

    public const string MessageSizeException = "account.clientStorage.uploadSizeError";

    private bool waitingForResponse = true;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        if (Encoding.UTF8.GetByteCount(data) >= MAX_MESSAGE_SIZE)
        {
            fail(MessageSizeError, MessageSizeException);
            yield break;
        }

        var session = SessionProvider.Find();
        session.AddListener<AccountPropertiesUpdated>(onUpdated);
        session.AddListener<ClientStorageError>(onError);

        try
        {
            session.Write(new SetClientStorage(data));

            while (waitingForResponse && session.Initialized)
            {
                yield return null;
            }
        }
        finally
        {
            session.RemoveListener<AccountPropertiesUpdated>(onUpdated);
            session.RemoveListener<ClientStorageError>(onError);
        }

        if (waitingForResponse)
        {
            fail(CoreErrors.UNEXPECTED_EXCEPTION, "The session ended before the server answered.");
        }
    }

    private void onUpdated(AccountPropertiesUpdated message) =>
        waitingForResponse &= !message.Attributes.HasAttribute(CoreAttributes.ClientStorageVersion.Key);

    private void onError(ClientStorageError message)
    {
        fail(CoreErrors.UNEXPECTED_EXCEPTION, message.Error);
        waitingForResponse = false;
    }

    private void fail(int code, string reason) => Status = new ErrorInfo { Code = code, Exception = new InvalidOperationException(reason) };
}
