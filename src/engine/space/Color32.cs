namespace vrk.engine.space;

/// <summary>A colour in four bytes.</summary>
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    /// <summary>The colour as 0xAARRGGBB.</summary>
    public uint Packed => (uint)(A << 24 | R << 16 | G << 8 | B);

    public static Color32 FromPacked(uint argb) => new((byte)(argb >> 16), (byte)(argb >> 8), (byte)argb, (byte)(argb >> 24));
}
