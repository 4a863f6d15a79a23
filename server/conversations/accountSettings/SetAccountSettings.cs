using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.accountSettings;

/// <summary>Replaces all settings that the player keeps with the account.</summary>
internal sealed class SetAccountSettings : Request
{
    /// <summary>Clients have some dozens.</summary>
    private const int most = 500;

    /// <summary>Where clients keep whether they pass for the player. Without it they do.</summary>
    private const int passes = 2;

    public required Dictionary<int, int> Settings { get; init; }

    /// <summary>Whether the player has their client pass where nothing is worth doing.</summary>
    public static bool Passes(Account account) => account.Read<Dictionary<int, int>>(AccountAttributes.Settings)?.GetValueOrDefault(passes, 1) != 0;

    protected override void Answer(Session session, Account account)
    {
        if (Settings.Count > most)
        {
            throw new NonsenseException($"Nobody has {Settings.Count} settings.");
        }

        session.Change(new GameAttribute(AccountAttributes.Settings, Settings));
    }
}
