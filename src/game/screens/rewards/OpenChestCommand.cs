using System.Collections;
using vantrel.rewards.messages;
using vantrel.store.purchases;
using vantrel.store.purchases.messages;
using vrk.core.archetypes;
using vrk.core.errors;
using vrk.core.notifications;

namespace vantrel.rewards;

/// <summary>Asks the server to open a chest. One at a time: an answer doesn't say which chest it is about.</summary>
public sealed class OpenChestCommand(ArchetypeID chestType) : RequestCommand, IFailable
{
    /// <summary>In seconds.</summary>
    private const float timeout = 10;

    private static readonly PerGame<HashSet<ArchetypeID>> closed = new(static () => []);

    /// <summary>What was in it; null unless it has opened.</summary>
    public ChestRedeemed? Redeemed { get; private set; }

    /// <summary>The better chest that it has become; null unless it has.</summary>
    public ChestUpgraded? Upgraded { get; private set; }

    /// <summary>Why it stays closed, as the player reads it. Null if it doesn't.</summary>
    public string? Error { get; private set; }

    public ErrorInfo Status { get; private set; }

    /// <summary>Whether the last chest of the kind didn't open. Nobody is shown it again before another one does, or the next sign-in.</summary>
    public static bool StaysClosed(ArchetypeID chestType) => closed.Value.Contains(chestType);

    /// <summary>The player has seen what was in it. Until then that waits for them with the server, in case that they are gone.</summary>
    public void Finish()
    {
        if (Redeemed?.NotificationID is { } notification)
        {
            Session.Write(new AcknowledgeNotification(notification));
        }
    }

    protected override IEnumerator execute() => open().AsTransaction(TransactionType.RedeemChest);

    protected override void addResponseListeners()
    {
        listen<ChestRedeemed>(answered);
        listen<ChestUpgraded>(answered);
        listen<RedeemChestError>(refused);
        listen<ProductsOpenedFailure>(refused);
    }

    protected override void sendRequest()
    {
        DismissContextNotification.DismissRewardsToPlayerContextNotification();
        Session.Write(new RedeemChest(chestType));
    }

    protected override void fail(ErrorInfo error) => (Status, Error) = (error, L.LT("rewards.chest.later"));

    private IEnumerator open()
    {
        yield return base.execute().InterruptAfter(timeout);

        if (WaitingForResponse)
        {
            giveUp(new TimeoutException("The server doesn't open the chest."));
        }

        _ = Error is null ? closed.Value.Remove(chestType) : closed.Value.Add(chestType);
    }

    private void answered(ChestRedeemed message)
    {
        Redeemed = message;
        WaitingForResponse = false;
    }

    private void answered(ChestUpgraded message)
    {
        Upgraded = message;
        WaitingForResponse = false;
    }

    private void refused(RedeemChestError message) => refuse(message.Error);

    private void refused(ProductsOpenedFailure message) => refuse(message.Error);

    private void refuse(LocalizableText? reason)
    {
        Log.Warning($"Chest redemption error: {reason}");
        Error = reason?.DisplayText ?? L.LT("rewards.chest.later");
        Status = CoreErrors.UNEXPECTED_EXCEPTION;
        WaitingForResponse = false;
    }
}
