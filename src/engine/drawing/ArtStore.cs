using SkiaSharp;
using vrk.engine.art;
using vrk.engine.storage;

namespace vrk.engine.drawing;

/// <summary>
/// The art that is shown, drawn by worker threads or read back from the disk, where each picture is kept once it was
/// drawn. Pictures out of sight give way when they take too much memory.
/// </summary>
internal sealed class ArtStore : IDisposable
{
    /// <summary>Goes into the names of the kept files. Raise it whenever the same recipe gives another picture.</summary>
    private const int version = 1;

    private const long mostBytes = 96L << 20;

    private static readonly PerGame<ArtStore> store = new(() => new ArtStore(Engine.Current));

    private readonly Dictionary<(ArtRecipe Recipe, SKSizeI Size), Entry> entries = [];
    private readonly Engine game;
    private readonly string folder;
    private long bytes;

    private ArtStore(Engine game)
    {
        this.game = game;
        folder = Path.Combine(game.Host.DataFolder, "art");
    }

    public static ArtStore Current => store.Value;

    /// <summary>The picture if it is there. Otherwise it is on its way, and the asker is drawn again when it has come.</summary>
    /// <param name="recipe">What it shows.</param>
    /// <param name="size">In pixels.</param>
    /// <param name="asker">Who needs it.</param>
    /// <param name="isComing">Whether the asker will be told.</param>
    /// <returns>Meanwhile the picture in another size; null if there is none either.</returns>
    public SKImage? Get(ArtRecipe recipe, SKSizeI size, Visual asker, out bool isComing)
    {
        if (!entries.TryGetValue((recipe, size), out var entry))
        {
            entries[(recipe, size)] = entry = new Entry();
            fetch(recipe, size, entry);
        }

        entry.UsedIn = game.Clock.Frame;
        isComing = entry.Picture is null && !entry.HasFailed;

        if (!isComing)
        {
            return entry.Picture;
        }

        entry.Askers.Add(asker);
        return otherSize(recipe);
    }

    public void Dispose()
    {
        foreach (var entry in entries.Values)
        {
            entry.Picture?.Dispose();
        }

        entries.Clear();
    }

    private SKImage? otherSize(ArtRecipe recipe)
    {
        foreach (var (key, entry) in entries)
        {
            if (key.Recipe == recipe && entry.Picture is not null)
            {
                return entry.Picture;
            }
        }

        return null;
    }

    private static SKImage drawOrRead(ArtRecipe recipe, SKSizeI size, string file)
    {
        if (File.Exists(file) && Picture.Decode(SKCodec.Create(file)) is { } kept)
        {
            return kept;
        }

        var picture = ArtPainter.Image(recipe, size.Width, size.Height);
        using var data = picture.Encode(SKEncodedImageFormat.Webp, 92);

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            AtomicFile.Write(file, data.SaveTo);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A full or locked disk only costs the time to draw it again.
        }

        return picture;
    }

    private void fetch(ArtRecipe recipe, SKSizeI size, Entry entry)
    {
        var file = Path.Combine(folder, nameOf(recipe, size));

        if (game.Drawing.DrawsStillsAtOnce)
        {
            take(entry, drawOrRead(recipe, size, file));
            return;
        }

        Task.Run(() =>
        {
            try
            {
                var picture = drawOrRead(recipe, size, file);
                game.Context.Post(_ => take(entry, picture), null);
            }
            catch (Exception failure)
            {
                game.Context.Post(_ => fail(entry, failure), null);
            }
        });
    }

    private void take(Entry entry, SKImage picture)
    {
        entry.Picture = picture;
        bytes += sizeOf(picture);
        tellAskers(entry);
        trim();
    }

    private static void fail(Entry entry, Exception failure)
    {
        Log.Exception(failure);
        entry.HasFailed = true;
        tellAskers(entry);
    }

    private static void tellAskers(Entry entry)
    {
        foreach (var asker in entry.Askers)
        {
            asker.Changed();
        }

        entry.Askers.Clear();
    }

    private void trim()
    {
        while (bytes > mostBytes)
        {
            var (key, oldest) = entries.Where(entry => entry.Value.Picture is not null).MinBy(entry => entry.Value.UsedIn);

            if (oldest is null || oldest.UsedIn >= game.Clock.Frame - 1)
            {
                return;
            }

            bytes -= sizeOf(oldest.Picture!);
            oldest.Picture!.Dispose();
            entries.Remove(key);
        }
    }

    private static long sizeOf(SKImage picture) => (long)picture.Width * picture.Height * 4;

    private static string nameOf(ArtRecipe recipe, SKSizeI size) =>
        string.Create(
            System.Globalization.CultureInfo.InvariantCulture,
            $"{recipe.Kind}-{recipe.Seed:x16}-{(uint)recipe.First.Main:x8}{(uint)(recipe.Second?.Main ?? default):x8}-{size.Width}x{size.Height}-{version}.webp")
            .ToLowerInvariant();

    private sealed class Entry
    {
        public readonly HashSet<Visual> Askers = [];
        public SKImage? Picture;
        public bool HasFailed;
        public int UsedIn;
    }
}
