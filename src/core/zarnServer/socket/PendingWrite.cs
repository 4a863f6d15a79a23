namespace vrk.core.zarnServer.socket;

/// <summary>A frame that is to be sent. Its body was made when the request was: later changes of the message don't count.</summary>
internal readonly record struct PendingWrite(uint RequestID, RawFlags Flags, byte[] Body);
