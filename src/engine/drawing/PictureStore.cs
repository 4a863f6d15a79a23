using SkiaSharp;
using vrk.engine.storage;

namespace vrk.engine.drawing;

/// <summary>
/// Pictures that take long to draw. Worker threads draw them, once in the life of this device: from then on they are read back
/// from the disk. Those that nobody uses give way when they take too much memory, or their files too much of the disk.
/// </summary>
internal sealed class PictureStore<TKey> : IDisposable
    where TKey : notnull
{
    /// <summary>How many frames a picture is still worth its work after it was last needed.</summary>
    private const int patience = 30;

    private const int mostForgotten = 1000;

    /// <summary>How many screens may come and go before a picture is given up that was on none of them.</summary>
    private const int mostScreens = 30;

    private const int quality = 92;

    private static readonly SKJpegEncoderOptions solid = new(quality, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore);

    private readonly Dictionary<TKey, KeptPicture> pictures = [];
    private readonly Engine game;
    private readonly string folder;
    private readonly long mostBytes;
    private long bytes;
    private int nextPurge = mostForgotten;
    private int screen;

    /// <param name="game">Whose pictures they are.</param>
    /// <param name="name">Of the folder below the game's data.</param>
    /// <param name="mostBytes">Of memory, beyond which unused ones go.</param>
    /// <param name="mostFileBytes">Of the disk, beyond which the oldest files go at the start of the next game.</param>
    public PictureStore(Engine game, string name, long mostBytes, long mostFileBytes)
    {
        this.game = game;
        this.mostBytes = mostBytes;
        folder = Path.Combine(game.Host.DataFolder, name);
        Background.Run(() => deleteOldest(folder, mostFileBytes));
    }

    public IReadOnlyDictionary<TKey, KeptPicture> All => pictures;

    /// <summary>The picture for a key, which may have to be fetched yet.</summary>
    /// <param name="key">Whatever the picture follows from.</param>
    /// <param name="nameFile">Names its file; null for a picture that is only kept in memory.</param>
    /// <param name="isInSight">Whether the player looks at where it belongs.</param>
    public KeptPicture Get(TKey key, Func<TKey, string?> nameFile, bool isInSight)
    {
        if (!pictures.TryGetValue(key, out var picture))
        {
            purge();
            pictures.Add(key, picture = new KeptPicture(nameFile(key) is { } name ? Path.Combine(folder, name) : null));
        }

        picture.Use(game.Clock.Frame, isInSight);
        picture.UsedOn = screen;
        return picture;
    }

    /// <summary>Has a picture read, or drawn if there is no file.</summary>
    /// <param name="picture">New or missing, or one that looks different now: it shows its old pixels until then.</param>
    /// <param name="draw">On any thread. Null to find out first whether that is necessary.</param>
    /// <param name="source">What it is drawn from, if that has to be disposed.</param>
    public void Fetch(KeptPicture picture, Func<SKImage>? draw, IDisposable? source = null)
    {
        if (draw is null && picture.File is null)
        {
            picture.State = PictureState.Missing;
            return;
        }

        picture.State = PictureState.Coming;
        var job = new Job(this, picture, draw, source);

        if (game.Drawing.DrawsStillsAtOnce)
        {
            job.RunAtOnce();
        }
        else
        {
            game.Drawing.PictureWork.Add(job);
        }
    }

    /// <summary>Gives a picture up at once.</summary>
    public void Drop(TKey key)
    {
        if (pictures.Remove(key, out var picture))
        {
            bytes -= picture.Bytes;
            picture.Pixels?.Dispose();
            picture.Pixels = null;
            picture.State = PictureState.Gone;
        }
    }

    /// <summary>Another screen comes. Players who go on for long don't need all that they have ever seen.</summary>
    public void BeginScreen()
    {
        screen++;

        foreach (var (key, picture) in pictures)
        {
            if (picture.Pixels is not null && picture.UsedOn < screen - mostScreens)
            {
                Drop(key);
            }
        }
    }

    /// <summary>Gives all up at once.</summary>
    public void Clear()
    {
        foreach (var key in pictures.Keys)
        {
            Drop(key);
        }
    }

    public void Dispose() => Clear();

    private static SKImage? readOrDraw(string? file, Func<SKImage>? draw)
    {
        if (file is null)
        {
            return draw?.Invoke();
        }

        var kept = File.Exists(file) ? Picture.Decode(SKCodec.Create(file)) : null;

        if (kept is not null || draw is null)
        {
            return kept;
        }

        var picture = draw();
        using var data = encode(picture, file);

        try
        {
            AtomicFile.Write(file, data.SaveTo, lasting: false);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A full or locked disk only costs the time to draw it again.
        }

        return picture;
    }

    /// <summary>
    /// Players wait for this too, on slow machines for seconds. What nothing shines through takes a third of the time in the form that can't keep
    /// that, and twice the room.
    /// </summary>
    private static SKData encode(SKImage picture, string file)
    {
        using var pixels = picture.PeekPixels();
        return file.EndsWith(".jpg", StringComparison.Ordinal) ? pixels.Encode(solid)! : picture.Encode(SKEncodedImageFormat.Webp, quality);
    }

    private static void deleteOldest(string folder, long mostFileBytes)
    {
        try
        {
            var left = mostFileBytes;

            foreach (var file in new DirectoryInfo(folder).EnumerateFiles().OrderByDescending(static file => file.LastWriteTimeUtc))
            {
                left -= file.Length;

                if (left < 0)
                {
                    file.Delete();
                }
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // There is no folder yet, or another game is at it.
        }
    }

    private static void fail(KeptPicture picture, Exception failure)
    {
        Log.Exception(failure);
        change(picture, PictureState.Failed);
    }

    private static void change(KeptPicture picture, PictureState state)
    {
        // One that was given up stays so.
        picture.State = picture.State == PictureState.Gone ? PictureState.Gone : state;

        foreach (var asker in picture.Askers)
        {
            asker.Changed();
        }

        picture.Askers.Clear();
    }

    private void take(KeptPicture picture, SKImage? pixels)
    {
        if (picture.State == PictureState.Gone)
        {
            pixels?.Dispose();
            return;
        }

        bytes -= picture.Bytes;
        picture.Pixels?.Dispose();
        picture.Pixels = pixels;
        bytes += picture.Bytes;
        change(picture, pixels is null ? PictureState.Missing : PictureState.Ready);
        trim();
    }

    private void trim()
    {
        while (bytes > mostBytes)
        {
            var (key, oldest) = pictures.Where(static entry => entry.Value.Pixels is not null).MinBy(static entry => entry.Value.UsedIn);

            if (oldest is null || oldest.UsedIn >= Math.Min(game.Clock.Frame - 1, game.Drawing.PaintedIn))
            {
                return;
            }

            Drop(key);
        }
    }

    /// <summary>Forgets what was asked for and left before it came.</summary>
    private void purge()
    {
        if (pictures.Count < nextPurge)
        {
            return;
        }

        foreach (var (key, picture) in pictures)
        {
            if (picture.State is PictureState.New or PictureState.Missing or PictureState.Failed && picture.UsedIn < game.Clock.Frame - patience)
            {
                Drop(key);
            }
        }

        nextPurge = pictures.Count + mostForgotten;
    }

    private sealed class Job(PictureStore<TKey> store, KeptPicture picture, Func<SKImage>? draw, IDisposable? source) : IPictureJob
    {
        public bool IsWanted => IsInSight || picture.UsedIn >= store.game.Clock.Frame - patience;

        public bool IsInSight => picture.SeenIn >= store.game.Drawing.PaintedIn;

        public void RunAtOnce()
        {
            using (source)
            {
                store.take(picture, readOrDraw(picture.File, draw));
            }
        }

        public void Run()
        {
            using (source)
            {
                try
                {
                    var pixels = readOrDraw(picture.File, draw);
                    store.game.Context.Post(_ => store.take(picture, pixels), null);
                }
                catch (Exception failure)
                {
                    store.game.Context.Post(_ => fail(picture, failure), null);
                }
            }
        }

        /// <summary>Who still needs it asks again.</summary>
        public void Drop()
        {
            source?.Dispose();
            store.game.Context.Post(_ => change(picture, PictureState.New), null);
        }
    }
}
