/*
 * Checks how a game's mode is read from its options, which modes count as played against others,
 * and where BasicTieredProgress places a value among its tiers.
 */
using System.ComponentModel;
using vantrel.cards;
using vantrel.data;
using vantrel.util;

namespace vantrel.tests.util;

public sealed class VantrelExtensionsTests
{
    [Theory]
    [InlineData(null, null, GameModes.None)]
    [InlineData("Chess", null, GameModes.None)]
    [InlineData("Survival", null, GameModes.Gauntlet)]
    [InlineData("Versus", null, GameModes.Ranked)]
    [InlineData("Versus", "Expedition", GameModes.Expedition)]
    public void GameMode_ComesFromTheGamesOptions(string? mode, string? details, GameModes expected)
    {
        var options = new Dictionary<string, string>();
        add("ClientGameMode", mode);
        add("GameModeDetails", details);
        Assert.Equal(expected, options.GetGameMode());

        // A null leaves the key out altogether, so those rows test a missing option rather than an
        // empty one.
        void add(string key, string? value)
        {
            if (value is not null)
            {
                options.Add(key, value);
            }
        }
    }

    [Fact]
    public void EveryModeThatPlayersPlay_IsForOneOrForTwo()
    {
        // Enum.GetValues sorts by value, so the expected modes have to stand in that order too.
        Assert.Equal(
            [GameModes.Casual, GameModes.Draft, GameModes.Ranked, GameModes.Challenge, GameModes.Event, GameModes.Expedition],
            Enum.GetValues<GameModes>().Where(static mode => mode is not (GameModes.None or GameModes.SpectatedGame) && mode.IsPVP()));
        Assert.Throws<InvalidEnumArgumentException>(static () => GameModes.SpectatedGame.IsPVE());
    }

    /// <summary>
    /// 180 lies between 100 and 250: Current is 80, Max 150 and Previous 90 - 100 = -10. At exactly
    /// 250 the flag decides whether counting starts at 250 or still at 100, with 500 next either
    /// way. Beyond the last tier both ends are 500, so Max is 0.
    /// </summary>
    [Theory]
    [InlineData(180, false, 100, 250, -10)]
    [InlineData(250, true, 250, 500, -160)]
    [InlineData(250, false, 100, 500, -10)]
    [InlineData(600, false, 500, 500, -410)]
    public void TieredProgress_IsCountedWithinTheTier(float value, bool incrementOnPrevious, float previousTier, float nextTier, float previous)
    {
        var progress = new BasicTieredProgress(value, [0, 100, 250, 500], incrementOnPrevious, previousValue: 90);
        Assert.Equal((previousTier, nextTier, previous), (progress.PreviousTier, progress.NextTier, progress.Previous));
        Assert.Equal((value - previousTier, nextTier - previousTier), (progress.Current, progress.Max));
    }
}
