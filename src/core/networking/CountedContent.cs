using System.Net;

namespace vrk.core.networking;

/// <summary>A request's body that knows how much of it has been sent. It goes out piece by piece.</summary>
public sealed class CountedContent : HttpContent
{
    private const int pieceLength = 16384;

    private readonly HttpContent body;
    private long sent;

    public CountedContent(HttpContent body)
    {
        this.body = body;

        foreach (var (name, values) in body.Headers)
        {
            Headers.TryAddWithoutValidation(name, values);
        }
    }

    /// <summary>From 0 to 1; 0 while the length is not known.</summary>
    public float Progress => body.Headers.ContentLength is > 0 and var length ? Volatile.Read(ref sent) / (float)length : 0;

    protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => SerializeToStreamAsync(stream, context, CancellationToken.None);

    protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancellationToken)
    {
        // Not as a stream, which could be read only once: a server that has moved has it sent to another one as well.
        ReadOnlyMemory<byte> left = await body.ReadAsByteArrayAsync(cancellationToken).ConfigureAwait(false);
        Volatile.Write(ref sent, 0);

        while (!left.IsEmpty)
        {
            var piece = left[..Math.Min(pieceLength, left.Length)];
            await stream.WriteAsync(piece, cancellationToken).ConfigureAwait(false);
            Volatile.Write(ref sent, sent + piece.Length);
            left = left[piece.Length..];
        }
    }

    protected override bool TryComputeLength(out long length)
    {
        length = body.Headers.ContentLength ?? 0;
        return body.Headers.ContentLength is not null;
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            body.Dispose();
        }

        base.Dispose(disposing);
    }
}
