using System.Diagnostics;
using SkiaSharp;
using vrk.testing;

namespace vantrel.client.tests;

public sealed class PlayTests : IDisposable
{
    private static readonly string program = Path.Combine(Repository.Root, "src/client/bin/Debug/net10.0/vantrel.client.dll");

    private readonly string folder = Directory.CreateTempSubdirectory("play-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The program itself, in its window, with the server that it brings along and a player who was never here before. They have started it
    /// twice, and both games share their folder.
    /// </summary>
    [Fact]
    public async Task FirstStart_ShowsTheHomeScreen()
    {
        var (picture, sound) = (Path.Combine(folder, "home.png"), Path.Combine(folder, "menu.wav"));
        string[] options = ["--until", "home", "--for", "240", "--data", Path.Combine(folder, "data"), "--size", "1280x720"];

        // Each with an account of its own: one that begins anew forgets who is signed in to it.
        var games = await Task.WhenAll(
            run([.. options, "--situation", "returning-player", "--picture", picture, "--sound", sound]), run([.. options, "--situation", "full-collection"]));

        Assert.All(games, static game => Assert.True(game.ExitCode == 0 && game.Told.Contains("home "), game.Log));
        Assert.InRange(partOfCity(picture), 0.01, 0.4);
        Assert.InRange(File.ReadAllBytes(sound).Distinct().Count(), 100, 256);
    }

    /// <summary>Whoever started it learns that it did not do what it was told, and why.</summary>
    [Theory]
    [InlineData("--scene Optoins --for 60", 2, "There is no scene \"Optoins\". Did you mean \"Options\"?")]
    [InlineData("--language fx --for 60", 2, "There are no texts in \"fx\".")]
    [InlineData("--token-file /dev/null/token", 2, "--token-file needs a file that can be read, not /dev/null/token.")]
    [InlineData("--situation returning-playr --for 60", 2, "Did you mean \"returning-player\"? There are ")]
    [InlineData("--until home --for 1 --gateway 127.0.0.1:1", 1, "--until home")]
    [InlineData("--data /dev/null/data --for 5", 1, "The player's files can't be kept in /dev/null/data.")]
    public async Task WhatCannotBeDone_EndsTheProgramWithAnError(string options, int expected, string message)
    {
        var (exitCode, _, log) = await run(["--data", Path.Combine(folder, "data"), .. options.Split(' ')]);
        Assert.Equal(expected, exitCode);
        Assert.Contains(message, log);
    }

    /// <summary>Whoever was handed the program has nothing else that would explain them.</summary>
    [Fact]
    public async Task Program_ExplainsItsOptions()
    {
        var (exitCode, told, _) = await run("--help");
        Assert.Equal(0, exitCode);
        Assert.StartsWith("vantrel.client [OPTION...]", told);
        Assert.Contains("  --language NAME ", told);
        Assert.DoesNotContain("./play", told);
    }

    private static async Task<(int ExitCode, string Told, string Log)> run(params string[] options)
    {
        var call = new ProcessStartInfo("dotnet", [program, "play", .. options]) { RedirectStandardOutput = true, RedirectStandardError = true };
        using var process = Process.Start(call)!;
        var log = process.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        var told = await process.StandardOutput.ReadToEndAsync(TestContext.Current.CancellationToken);
        await process.WaitForExitAsync(TestContext.Current.CancellationToken);
        return (process.ExitCode, told, await log);
    }

    /// <summary>How much of the picture is violet, like the city and its sky.</summary>
    private static double partOfCity(string file)
    {
        using var picture = SKBitmap.Decode(file);
        return picture.Pixels.Count(static pixel => pixel.Red > pixel.Green + 15 && pixel.Blue > pixel.Red) / (double)picture.Pixels.Length;
    }
}
