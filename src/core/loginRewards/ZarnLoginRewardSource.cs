using vrk.core.serverData;

namespace vrk.core.loginRewards;

/// <summary>Gets the rewards for signing in from the game server, which tells them by itself.</summary>
public sealed class ZarnLoginRewardSource(SessionProvider session) : ZarnSource<LoginReward>(session, hearsOfChanges: true), ILoginRewardSource
{
    private LoginRewardModel? current;

    public LoginRewardModel Current => current ?? throw new InvalidOperationException("ZarnLoginRewardSource not initialized!");

    protected override void ask()
    {
    }

    protected override void take(LoginReward answer) => current = LoginRewardModel.Of(answer);

    protected override void forget() => current = null;
}

public interface ILoginRewardSource : IVersionedModel
{
    /// <summary>An error before the server has told it.</summary>
    LoginRewardModel Current { get; }

    bool Initialized { get; }

    void Request();
}
