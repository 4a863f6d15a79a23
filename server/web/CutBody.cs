/*
 * Passes what a handler writes on to the response body that was there before, until the
 * misbehaviour names a point at which the answer ends. Then only the bytes up to that point go
 * out, the connection is aborted and the writer gets an exception. It takes asynchronous writes
 * and flushes alone; reading, seeking and synchronous calls throw.
 */
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using vantrel.server.lines;

namespace vantrel.server.web;

/// <summary>The body of an answer, which breaks off where the server was told to misbehave.</summary>
internal sealed class CutBody(HttpContext context, Misbehaviour misbehaviour) : Stream
{
    /// <summary>
    /// Fetched while the context still has the former body. Looked up at each write, it would lead
    /// back to this stream once that is set as Response.Body, and writes would call themselves
    /// without end.
    /// </summary>
    private readonly IHttpResponseBodyFeature whole = context.Features.GetRequiredFeature<IHttpResponseBodyFeature>();

    public override bool CanRead => false;

    public override bool CanSeek => false;

    public override bool CanWrite => true;

    public override long Length => throw new NotSupportedException();

    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        // Null lets the whole buffer through. Otherwise the count starts at this buffer: of 100
        // bytes with an end at 30, the first 30 are sent.
        if (misbehaviour.Leave(buffer.Length) is not { } end)
        {
            await whole.Stream.WriteAsync(buffer, cancellationToken);
            return;
        }

        await whole.Stream.WriteAsync(buffer[..end.Bytes], cancellationToken);
        // Comes before the abort, which could otherwise drop bytes that are still buffered.
        await whole.Stream.FlushAsync(cancellationToken);
        context.Abort();
        throw new OperationCanceledException("The answer is cut off on purpose.");
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
        WriteAsync(buffer.AsMemory(offset, count), cancellationToken).AsTask();

    public override Task FlushAsync(CancellationToken cancellationToken) => whole.Stream.FlushAsync(cancellationToken);

    public override void Flush() => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();
}
