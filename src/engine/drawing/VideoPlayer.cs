using SkiaSharp;
using vrk.engine.content;
using vrk.engine.sound;

namespace vrk.engine.drawing;

/// <summary>
/// Plays a film once, with a sound beside it. It fills its piece, whatever the film's own shape is; before and after there is nothing
/// to see. Prepare it first.
/// </summary>
public sealed class VideoPlayer : Visual
{
    private Film? film;
    private Task<SKImage?>? next;
    private int nextFrame = -1;
    private SKImage? shown;
    private PlayingSound? heard;
    private float time;

    /// <summary>What happened instead of playing.</summary>
    public event Action<string>? ErrorReceived;

    /// <summary>The name of its file, with the ending.</summary>
    [Authored("film")]
    public string FilmName { get; set; } = "";

    /// <summary>The name of its sound; without one it is silent.</summary>
    [Authored("sound")]
    public string SoundName { get; set; } = "";

    public bool IsPrepared => film is not null;

    public bool IsPlaying { get; private set; }

    /// <summary>Whether the sound begins with the film.</summary>
    public bool IsHeard { get; set; } = true;

    /// <summary>Of the sound, within its category.</summary>
    public float Volume
    {
        set
        {
            if (heard is not null)
            {
                heard.Volume = value;
            }
        }
    }

    /// <summary>How much of the film covers what lies behind it.</summary>
    public float Alpha
    {
        get => Tint.A;
        set => Tint = Tint with { A = value };
    }

    /// <summary>Reads the film. After a few frames it is prepared, or an error is told.</summary>
    public async void Prepare()
    {
        var file = await Object.Game.Resources.LoadAsync<RawFile>(FilmName);

        if (!this.Exists())
        {
            return;
        }

        // Whoever waits for the film goes on only once it is prepared or an error is told, whatever that is.
        try
        {
            film = file.Exists() ? Film.Read(file.Bytes.ToArray()) : throw new InvalidDataException($"There is no film {FilmName}.");
        }
        catch (Exception failure)
        {
            ErrorReceived?.Invoke(failure.Message);
        }
    }

    public void Play()
    {
        (time, nextFrame) = (0, -1);
        IsPlaying = IsPrepared;
        heard = IsPlaying && IsHeard && SoundName.Length > 0 ? SoundController.Current?.Play(SoundName) : null;
    }

    public void Stop()
    {
        IsPlaying = false;
        heard?.Stop();
        heard = null;
        show(null);
    }

    protected internal override void Paint(Painter painter, Vector2 size)
    {
        if (shown is null)
        {
            return;
        }

        var scale = MathF.Max(size.X / shown.Width, size.Y / shown.Height);
        var seen = size / scale;
        var corner = (new Vector2(shown.Width, shown.Height) - seen) / 2;
        painter.Canvas.DrawImage(
            shown, new SKRect(corner.X, corner.Y, corner.X + seen.X, corner.Y + seen.Y), new SKRect(0, 0, size.X, size.Y), painter.SamplingOf(shown, size.X),
            painter.Picture(ShownTint));
    }

    protected internal override void OnFrame()
    {
        if (!IsPlaying)
        {
            return;
        }

        if (next is { IsCompleted: true } done)
        {
            // A frame that failed is passed over: the film still comes to its end.
            next = null;
            show(done.FinishedResult());
        }

        if (time >= film!.Length && next is null)
        {
            Stop();
        }
        else if (next is null && film.FrameAt(time) is var frame && frame != nextFrame)
        {
            nextFrame = frame;
            next = Task.Run(() => film.Decode(frame));
        }

        time += Object.Game.Clock.UnscaledDelta;
    }

    protected internal override void OnDestroyed()
    {
        Stop();
        var (old, last) = (film, next);
        (film, next) = (null, null);

        if (last is null)
        {
            old?.Dispose();
        }
        else
        {
            // It still reads from the film.
            last.ContinueWith(
                frame =>
                {
                    frame.FinishedResult()?.Dispose();
                    old!.Dispose();
                },
                TaskScheduler.Default);
        }
    }

    private void show(SKImage? frame)
    {
        shown?.Dispose();
        shown = frame;
        Changed();
    }
}
