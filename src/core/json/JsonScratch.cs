using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace vrk.core.json;

/// <summary>A writer and the memory that it writes to. Each thread keeps one for the next text.</summary>
internal sealed class JsonScratch : IDisposable
{
    /// <summary>What a rare, long text needed is not kept.</summary>
    private const int largestKept = 1 << 20;

    /// <summary>As deep as what can be read. Data that contains itself ends there, long before the stack does.</summary>
    private const int maxDepth = 256;

    [ThreadStatic]
    private static JsonScratch? spare;

    private readonly bool isPretty;
    private readonly ArrayBufferWriter<byte> buffer = new(4096);

    private JsonScratch(bool isPretty)
    {
        this.isPretty = isPretty;
        Writer = new Utf8JsonWriter(buffer, new JsonWriterOptions
        {
            Indented = isPretty,
            SkipValidation = true,
            MaxDepth = maxDepth,
            // The texts never become part of a web page: players' languages need not be escaped.
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        });
    }

    public Utf8JsonWriter Writer { get; }

    public ReadOnlySpan<byte> Written
    {
        get
        {
            Writer.Flush();
            return buffer.WrittenSpan;
        }
    }

    public static JsonScratch Get(bool isPretty)
    {
        if (isPretty || spare is not { } kept)
        {
            return new JsonScratch(isPretty);
        }

        // Taken out: what is written may itself contain JSON as text.
        spare = null;
        return kept;
    }

    public void Dispose()
    {
        if (!isPretty && buffer.Capacity <= largestKept)
        {
            buffer.ResetWrittenCount();
            Writer.Reset();
            spare = this;
        }
    }
}
