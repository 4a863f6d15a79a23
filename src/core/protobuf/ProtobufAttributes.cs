using vrk.core.attributes;
using vrk.core.fileio;

namespace vrk.core.protobuf;

/// <summary>
/// Attributes that came in Protocol Buffers form: those that the program knows and whose values fit. The set can keep them, as
/// they came, in a file.
/// </summary>
public sealed class ProtobufAttributes : MutableAttributes
{
    private readonly string? cacheFilePath;

    /// <summary>Reads the attributes from their file.</summary>
    /// <exception cref="InvalidOperationException">There is no such file.</exception>
    /// <exception cref="IOException">It cannot be read, and is deleted.</exception>
    public ProtobufAttributes(string cacheFilePath)
        : this(read(cacheFilePath)) => this.cacheFilePath = cacheFilePath;

    /// <param name="cacheFilePath">The file that the attributes are written to, with its folder. None if this is empty.</param>
    public ProtobufAttributes(string? cacheFilePath, IReadOnlyCollection<protocol.Attribute> attributes)
        : this(attributes)
    {
        this.cacheFilePath = cacheFilePath;
        write(attributes);
    }

    public ProtobufAttributes(IReadOnlyCollection<protocol.Attribute> attributes)
        : base(attributes?.Count ?? throw new ArgumentNullException(nameof(attributes))) => adopt(attributes);

    /// <summary>Takes over the values of these attributes, empties the others and writes the file anew.</summary>
    public void UpdateWith(IReadOnlyCollection<protocol.Attribute> attributes)
    {
        ArgumentNullException.ThrowIfNull(attributes);
        write(attributes);
        base.Clear();
        adopt(attributes);
    }

    /// <summary>Empties all attributes and deletes the file.</summary>
    public override void Clear()
    {
        base.Clear();

        if (!string.IsNullOrEmpty(cacheFilePath))
        {
            VRKFileIO.File.Delete(cacheFilePath);
        }
    }

    /// <summary>Not supported: two sets would write one file.</summary>
    public override MutableAttributes Clone() => throw new NotImplementedException();

    private static List<protocol.Attribute> read(string path) =>
        VRKFileIO.File.Exists(path)
            ? ProtobufProcessor.FromDisk<List<protocol.Attribute>>(path) ?? throw new IOException("Unable to load attributes from disk")
            : throw new InvalidOperationException($"No protobuf data found at {path}");

    private void write(IReadOnlyCollection<protocol.Attribute> attributes)
    {
        if (!string.IsNullOrEmpty(cacheFilePath))
        {
            if (VRKFileIO.Path.GetDirectoryName(cacheFilePath) is { Length: > 0 } folder)
            {
                VRKFileIO.Directory.CreateDirectory(folder);
            }

            ProtobufProcessor.ToDisk(attributes, cacheFilePath);
        }
    }

    private void adopt(IEnumerable<protocol.Attribute> attributes)
    {
        foreach (var protoAttribute in attributes)
        {
            if (protoAttribute.TryToIAttribute(out var attribute))
            {
                Adopt(attribute);
            }
        }
    }
}
