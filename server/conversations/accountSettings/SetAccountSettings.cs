using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.accountSettings;

/// <summary>Replaces all settings that the player keeps with the account.</summary>
internal sealed class SetAccountSettings : Request
{
    /// <summary>Clients have some dozens.</summary>
    private const int most = 500;

    public required Dictionary<int, int> Settings { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (Settings.Count > most)
        {
            throw new NonsenseException($"Nobody has {Settings.Count} settings.");
        }

        session.Change(new GameAttribute(AccountAttributes.Settings, Settings));
    }
}
