using System.Text.Json.Serialization;

namespace vantrel.server.content;

/// <summary>
/// Something new that a client has to hear while it plays. A kind of content is announced by the name of its class, without the end
/// that all of them have.
/// </summary>
internal abstract record ContentData
{
    private const string ending = "ContentData";

    /// <summary>All kinds that can be announced.</summary>
    public static readonly string[] Kinds = [.. Parts.Types<ContentData>().Select(kindOf)];

    public string ContentType => kindOf(GetType());

    /// <summary>How often this kind has changed.</summary>
    public int Revision { get; init; }

    private static string kindOf(Type type) => char.ToLowerInvariant(type.Name[0]) + type.Name[1..^ending.Length];
}
