/*
 * Gathers the body's pieces in one growing buffer, without a length limit of its own.
 */
using System.Buffers;

namespace vrk.core.networking;

/// <summary>Keeps the body in memory.</summary>
public sealed class VrkDownloadHandlerMemory : VrkDownloadHandler
{
    private readonly ArrayBufferWriter<byte> received = new();

    /// <summary>
    /// Being true, it also makes the timeout cover the whole answer, not each silence.
    /// </summary>
    public override bool HasData => true;

    protected override void receiveData(ReadOnlySpan<byte> data) => received.Write(data);

    protected override byte[] getData() => received.WrittenSpan.ToArray();
}
