/*
 * Checks that CleanupInstall.Run deletes a data folder only if it belongs to the game and nobody
 * is using it. The tests build small folder trees below a temporary folder, call Run, and look at
 * what is left on the disk.
 */
using vrk.core.application;

namespace vrk.core.tests.application;

public sealed class CleanupInstallTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("forget-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Other programs' files stay, and so does whatever somebody names by mistake.</summary>
    [Theory]
    [InlineData(true, false, false, false)]
    [InlineData(true, true, false, true)]
    [InlineData(false, false, true, true)]
    public void OnlyWhatTheGameHasStored_IsDeleted(bool isOfTheGame, bool hasNeighbour, bool stays, bool folderAboveStays)
    {
        var (above, data) = (Path.Combine(folder, "shelf"), Path.Combine(folder, "shelf", "vantrel"));
        // The subfolder makes sure that a folder with contents can go too.
        Directory.CreateDirectory(Path.Combine(data, "art"));

        if (hasNeighbour)
        {
            File.WriteAllText(Path.Combine(above, "letters.txt"), "");
        }

        if (isOfTheGame)
        {
            // The preferences file is what marks the folder as the game's. Without it Run throws
            // and both folders stay.
            File.WriteAllText(Path.Combine(data, "preferences.txt"), "");
            CleanupInstall.Run(data);
        }
        else
        {
            Assert.Throws<InvalidOperationException>(() => CleanupInstall.Run(data));
        }

        // The folder above goes only when nothing else is in it: "letters.txt" keeps it, an empty
        // "shelf" is deleted as well.
        Assert.Equal((stays, folderAboveStays), (Directory.Exists(data), Directory.Exists(above)));
    }

    /// <summary>They would lose all that they do from then on, and nobody would tell them.</summary>
    [Fact]
    public void WhileSomebodyPlays_NothingIsDeleted()
    {
        File.WriteAllText(Path.Combine(folder, "preferences.txt"), "");

        // What counts is the open handle, not the file: after the stream is closed the claim file
        // still lies there, and Run succeeds.
        using (new FileStream(Path.Combine(folder, "cards.db.claim"), FileMode.OpenOrCreate, FileAccess.Read, FileShare.Read))
        {
            Assert.Throws<InvalidOperationException>(() => CleanupInstall.Run(folder));
            Assert.True(Directory.Exists(folder));
        }

        CleanupInstall.Run(folder);
        Assert.False(Directory.Exists(folder));
        // Dispose deletes this folder and would throw if it were missing.
        Directory.CreateDirectory(folder);
    }
}
