namespace vantrel.server.wire;

/// <summary>A message that travels as Protocol Buffers rather than as JSON, since there is much in it.</summary>
internal abstract record BinaryMessage
{
    /// <summary>Any number that the wrapper has no other use for.</summary>
    private const int payload = 100;

    /// <summary>The client's name for it.</summary>
    protected abstract string FullName { get; }

    /// <summary>It travels in a wrapper, which says what is in it and under which number.</summary>
    public byte[] ToBytes() => ProtoWriter.Message(wrapper =>
    {
        wrapper.Text(1, FullName);
        wrapper.Number(2, payload);
        wrapper.Message(payload, Write);
    });

    protected abstract void Write(ProtoWriter writer);
}
