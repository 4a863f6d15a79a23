namespace vrk.protocol;

/// <summary>How a field's value is written, which tells its length to those who don't know the field.</summary>
internal enum WireType
{
    Varint = 0,
    Fixed64 = 1,
    Bytes = 2,
    GroupStart = 3,
    GroupEnd = 4,
    Fixed32 = 5,
}
