/*
 * Checks that InstallationSecret gives one lasting value per data folder, even when several games
 * start together or its file is lost or damaged. The secret lives in guest.txt with a copy
 * elsewhere, and the tests delete or spoil that file between reads.
 */
using vrk.core.device;
using vrk.testing;

namespace vrk.core.tests.device;

public sealed class InstallationSecretTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A guest's account goes by it.</summary>
    [Fact]
    public void GamesThatBeginAtOnce_HaveTheSameOne()
    {
        var (folder, read) = (game.Host.DataFolder, new string[8]);
        Thread[] games = [.. read.Select((_, i) => new Thread(() =>
        {
            // ReadForGuest takes no argument, so each thread first creates its own game on the
            // shared folder.
            using var other = new HeadlessGame(data: folder);
            read[i] = InstallationSecret.ReadForGuest();
        }))];
        Array.ForEach(games, static one => one.Start());
        Array.ForEach(games, static one => one.Join());
        Assert.Single(read.Distinct());
    }

    /// <summary>Whoever loses it loses all cards that they have as a guest.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("half of it")]
    public void LostOne_ComesBackFromItsCopy(string? damage)
    {
        // A missing file is restored silently, but a damaged one is also reported as an error.
        game.ExpectsErrors = damage is not null;
        var (file, known) = (Path.Combine(game.Host.DataFolder, "guest.txt"), InstallationSecret.ReadForGuest());
        File.Delete(file);

        if (damage is not null)
        {
            File.WriteAllText(file, damage);
        }

        Assert.Equal(known, InstallationSecret.ReadForGuest());
        // The file itself must be repaired as well, not just the value returned.
        Assert.Equal(known, File.ReadAllText(file));
    }

    [Fact]
    public void DamagedOne_WithoutACopy_IsPutAside()
    {
        game.ExpectsErrors = true;
        var file = Path.Combine(game.Host.DataFolder, "guest.txt");
        File.WriteAllText(file, "half of it");
        // With no copy to go by, the first read makes a new secret and the second must find that
        // same one.
        Assert.Equal(InstallationSecret.ReadForGuest(), InstallationSecret.ReadForGuest());
        Assert.Equal("half of it", File.ReadAllText(file + ".broken"));
    }
}
