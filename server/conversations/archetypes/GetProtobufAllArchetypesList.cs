using System.Security.Cryptography;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.archetypes;

/// <summary>Asks for all cards and everything else that players can own, unless the client has them already.</summary>
internal sealed class GetProtobufAllArchetypesList : Request
{
    private static readonly AllArchetypesFound all = new(
    [
        new Archetype(new Guid("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d01"), new GameAttribute(GameAttribute.NameKey, "card.torchbearer")),
        new Archetype(new Guid("9d2c7f10-4a1e-4c8b-a3d5-0e6f1b2c3d02"), new GameAttribute(GameAttribute.NameKey, "card.gatekeeper")),
    ]);

    /// <summary>Of the list that the client keeps.</summary>
    public string? Checksum { get; init; }

    protected override void Answer(Session session, Account account) =>
        session.Send(Checksum == all.Checksum ? new AllArchetypesChecksumMatch() : all);
}

internal sealed record AllArchetypesChecksumMatch;

internal sealed record AllArchetypesFound(Archetype[] Archetypes) : BinaryMessage
{
    public string Checksum { get; } = Convert.ToHexStringLower(MD5.HashData(ProtoWriter.Message(writer => write(writer, Archetypes))));

    protected override string FullName => "vrk.Protobuf.Collection.AllArchetypesFound";

    protected override void Write(ProtoWriter writer)
    {
        write(writer, Archetypes);
        writer.Text(2, Checksum);
    }

    private static void write(ProtoWriter writer, Archetype[] archetypes) =>
        Array.ForEach(archetypes, archetype => writer.Message(1, archetype.Write));
}
