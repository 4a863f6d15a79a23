using System.Text;

namespace vrk.engine.content;

/// <summary>Any content file as it is. Its name has the ending: "texts/en.json".</summary>
public sealed class RawFile(byte[] content) : Asset
{
    private string? text;

    public ReadOnlyMemory<byte> Bytes => content;

    public string Text => text ??= new StreamReader(new MemoryStream(content), Encoding.UTF8).ReadToEnd();
}
