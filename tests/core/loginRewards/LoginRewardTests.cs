/*
 * Follows a login reward from the session through the source to the provider. Current throws until
 * a reward has come, even with a source set, and then gives the latest one.
 */
using vrk.core.loginRewards;
using vrk.testing;

namespace vrk.core.tests.loginRewards;

public sealed class LoginRewardTests
{
    [Fact]
    public void Rewards_FollowTheServer_UntilTheSessionEnds()
    {
        using var game = new HeadlessGame();
        var session = game.AddService<FakeSession>();
        var provider = game.AddService<LoginRewardProvider>();
        Assert.False(provider.Initialized);
        provider.SetSource(new ZarnLoginRewardSource(session));
        Assert.Throws<InvalidOperationException>(() => provider.Current);

        session.Connect();
        session.Receive(new LoginReward { RolledOver = 1 });
        // The second reward replaces the first as a whole.
        session.Receive(new LoginReward { RolledOver = 2, Schedule = new() { Rewards = [new(), new()] } });
        Assert.Equal((2, 2, null), (provider.Current!.RolledOver, provider.Current.Schedule!.Rewards.Count, provider.Current.MaybeReward));

        session.Disconnect();
        Assert.False(provider.Initialized);
        // The end of the session clears the reward but does not free the provider for another
        // source.
        Assert.Throws<InvalidOperationException>(() => provider.SetSource(new ZarnLoginRewardSource(session)));
    }
}
