using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.chests;

/// <summary>The player opens a chest of theirs.</summary>
internal sealed class RedeemChest : Request
{
    public required Guid ArchID { get; init; }

    public override object Refuse(string reason) => new RedeemChestError(reason);

    protected override void Answer(Session session, Account account) => session.Send(session.Server.Chests.Open(account, ArchID) switch
    {
        null => new RedeemChestError("rewards.chest.gone"),
        { Better: { } better } => new ChestUpgraded(better),
        var contents => new ChestRedeemed(contents.Gold, contents.Items, contents.NoticeID),
    });
}

/// <param name="CurrencyAmount">Gold.</param>
/// <param name="NotificationID">Which notification clients acknowledge once the player has seen all of it.</param>
internal sealed record ChestRedeemed(int CurrencyAmount, Guid[] Arch, Guid NotificationID);

/// <summary>The chest has become a better one, which the player can open.</summary>
internal sealed record ChestUpgraded(Guid NewArchID);

internal sealed record RedeemChestError(LocalizableText Error);
