/*
 * Puts itself in the place of the host's sound source and writes down what passes through. Each
 * Read lets the former source fill the buffer, then appends the same samples to the file as 16-bit
 * numbers. The header holds sizes that are known only at the end, so the constructor leaves room
 * for it and Dispose fills it in.
 */
using System.Runtime.InteropServices;
using vrk.engine.sound;

namespace vantrel.client;

/// <summary>
/// Saves all that the game's sound output plays, as a WAV file of 16 bits. Unlike other sources it waits for the disk.
/// </summary>
internal sealed class SoundFile : ISoundSource, IDisposable
{
    private const short channels = 2;
    private const short sampleSize = sizeof(short);
    private const int headerSize = 44;

    private readonly IHost host;
    private readonly ISoundSource played;
    private readonly FileStream file;
    private short[] samples = [];

    /// <param name="host">Whose sound is saved until this is disposed.</param>
    /// <param name="path">The file.</param>
    public SoundFile(IHost host, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 1 << 20);
        file.Write(new byte[headerSize]);
        this.host = host;
        played = host.Sound!;
        host.Sound = this;
    }

    public void Read(Span<float> samples)
    {
        played.Read(samples);

        // The buffer only grows, so it can be longer than this request; the write below takes just
        // the part filled now.
        if (this.samples.Length < samples.Length)
        {
            this.samples = new short[samples.Length];
        }

        for (var i = 0; i < samples.Length; i++)
        {
            // Clamped first, as louder samples would not fit into a short: 1 becomes 32767, -1
            // becomes -32767 and 1.5 also 32767.
            this.samples[i] = (short)MathF.Round(Math.Clamp(samples[i], -1, 1) * short.MaxValue);
        }

        file.Write(MemoryMarshal.AsBytes(this.samples.AsSpan(0, samples.Length)));
    }

    public void Dispose()
    {
        host.Sound = played;
        file.Position = 0;
        using var header = new BinaryWriter(file);
        var size = (int)file.Length - headerSize;
        header.Write("RIFF"u8);
        // Counts all that follows the first 8 bytes: 400 bytes of samples give 436.
        header.Write(size + headerSize - 8);
        header.Write("WAVEfmt "u8);
        header.Write(16);
        header.Write((short)1);
        header.Write(channels);
        header.Write(ISoundSource.FrameRate);
        header.Write(ISoundSource.FrameRate * channels * sampleSize);
        header.Write((short)(channels * sampleSize));
        header.Write((short)(sampleSize * 8));
        header.Write("data"u8);
        header.Write(size);
    }
}
