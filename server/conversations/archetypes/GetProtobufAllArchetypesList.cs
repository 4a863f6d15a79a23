using System.Security.Cryptography;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.archetypes;

/// <summary>Asks for all cards and everything else that players can own, unless the client has them already.</summary>
internal sealed class GetProtobufAllArchetypesList : Request
{
    /// <summary>Of the list that the client keeps.</summary>
    public string? Checksum { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var all = session.Server.Cards.AllArchetypes;
        session.Send(Checksum == all.Checksum ? new AllArchetypesChecksumMatch() : all);
    }
}

internal sealed record AllArchetypesChecksumMatch;

internal sealed record AllArchetypesFound : BinaryMessage
{
    // There are many, and all clients are sent the same.
    private readonly byte[] archetypes;

    public AllArchetypesFound(IEnumerable<Archetype> archetypes)
    {
        this.archetypes = ProtoWriter.Message(writer =>
        {
            foreach (var archetype in archetypes)
            {
                writer.Message(1, archetype.Write);
            }
        });
        Checksum = Convert.ToHexStringLower(MD5.HashData(this.archetypes));
    }

    public string Checksum { get; }

    protected override string FullName => "vrk.Protobuf.Collection.AllArchetypesFound";

    protected override void Write(ProtoWriter writer)
    {
        writer.Fields(archetypes);
        writer.Text(2, Checksum);
    }
}
