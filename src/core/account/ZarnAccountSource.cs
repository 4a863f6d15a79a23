/*
 * Carries the session's account into the AccountProvider and keeps no copy itself. Connecting
 * hands the account over, disconnecting clears it, and the messages in between change the
 * component that the provider holds. Each such change first passes isFor, which checks that an
 * account is present and that the message is meant for it.
 */
using vrk.core.account.messages;
using vrk.core.serverData;

namespace vrk.core.account;

/// <summary>Keeps the player's account as the game server has it.</summary>
public sealed class ZarnAccountSource : ZarnSource, IAccountSource
{
    private readonly AccountProvider accountProvider;

    public ZarnAccountSource(AccountProvider accountProvider, SessionProvider sessionProvider)
        : base(sessionProvider)
    {
        this.accountProvider = accountProvider;
        sessionProvider.AddListener<SessionProvider.Connected>(onConnected);
        sessionProvider.AddListener<SessionProvider.Disconnected>(onDisconnected);
        sessionProvider.AddListener<AccountPropertiesUpdated>(onAccountPropertiesUpdated);
        sessionProvider.AddListener<AccountPropertyRemoved>(onAccountPropertyRemoved);
        sessionProvider.AddListener<AccountPropertyRemoved2>(onAccountPropertyRemoved);

        // The session may have connected before this source began to listen, so the account is
        // fetched here instead of waiting for an event that has already passed.
        if (sessionProvider.Initialized)
        {
            onConnected();
        }
    }

    /// <summary>Does nothing: a new source listens already.</summary>
    public override void Initialize()
    {
    }

    /// <summary>Does nothing: the account comes with every session.</summary>
    public void Request()
    {
    }

    private void onConnected()
    {
        // If any link is missing, such as a successful authentication or its account, the provider
        // is left as it was.
        if (sessionProvider.Session.Authentication?.Success?.Account is { } account)
        {
            accountProvider.Initialize(account);
        }
    }

    private void onDisconnected() => accountProvider.Clear();

    private void onAccountPropertiesUpdated(AccountPropertiesUpdated message)
    {
        if (isFor(message.AccountID, nameof(onAccountPropertiesUpdated)))
        {
            accountProvider.Account.UpdateWith(message.Attributes);
        }
    }

    /// <summary>
    /// Only the attribute's Name is used, as the key to remove; its value doesn't matter. A null
    /// attribute throws before isFor is asked, so even when nobody is signed in.
    /// </summary>
    private void onAccountPropertyRemoved(AccountPropertyRemoved message) =>
        remove(message.AccountID, (message.Attribute ?? throw new ArgumentException("Attribute is null.")).Name);

    private void onAccountPropertyRemoved(AccountPropertyRemoved2 message) => remove(message.AccountID, message.Attribute);

    private void remove(AccountID? accountID, int key)
    {
        if (isFor(accountID, nameof(onAccountPropertyRemoved)))
        {
            accountProvider.Account.Remove(key);
        }
    }

    /// <summary>
    /// Has three outcomes: without an account it logs a warning and returns false, so the message
    /// is dropped; a matching identifier gives true; a different one throws. False therefore never
    /// stands for a mismatch.
    /// </summary>
    private bool isFor(AccountID? accountID, string handler)
    {
        if (!accountProvider.Initialized)
        {
            Log.Warning($"{handler}: AccountProvider not initialized.");
            return false;
        }

        return accountID == accountProvider.Account.AccountID ? true : throw new ArgumentException("AccountID does not match.");
    }
}
