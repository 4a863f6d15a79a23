using vrk.core.serverData;

namespace vrk.core.loginRewards;

/// <summary>Has the rewards for signing in for views. Games whose server has none need no source.</summary>
public sealed class LoginRewardProvider : Component, IAsyncData, IVersionedModel
{
    private ILoginRewardSource? source;

    public bool Initialized => source?.Initialized ?? false;

    /// <summary>Null without a source.</summary>
    public LoginRewardModel? Current => source?.Current;

    public ulong Version => source?.Version ?? 0;

    /// <summary>Only the first one counts.</summary>
    public void SetSource(ILoginRewardSource loginRewards) => source = source is null
        ? loginRewards
        : throw new InvalidOperationException($"source was already provided: {source} ... ignoring new source: {loginRewards}");

    public void Request() => source?.Request();
}
