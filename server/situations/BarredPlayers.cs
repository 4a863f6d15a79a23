using vantrel.server.accounts;

namespace vantrel.server.situations;

/// <summary>The account service turns this player away.</summary>
internal abstract class BarredPlayer(AccountState state) : Situation
{
    public override void Prepare(Account account) => account.SetNote(nameof(AccountState), state);
}

internal sealed class BannedPlayer() : BarredPlayer(AccountState.Banned);

internal sealed class LockedPlayer() : BarredPlayer(AccountState.Locked);

internal sealed class UnverifiedPlayer() : BarredPlayer(AccountState.EmailNotVerified);

/// <summary>Plays from a region that is not served.</summary>
internal sealed class FarAwayPlayer() : BarredPlayer(AccountState.RegionNotServed);
