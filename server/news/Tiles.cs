/*
 * Answers a request for news with a list of tiles. GetQuilBytes leaves out offers that the player
 * owns, Tile.Of asks TileType.Of for the kind of tile, and pieces that get none drop out. Kinds of
 * tiles and their predicates are written as JSON in which a "hint" names the class, and texts
 * travel as Wording.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.conversations;
using vantrel.server.sessions;

namespace vantrel.server.news;

/// <summary>Asks for the news.</summary>
internal sealed class GetQuilBytes : Request
{
    public required string Platform { get; init; }

    /// <summary>What the player has bought is no news to them.</summary>
    protected override void Answer(Session session, Account account)
    {
        var owned = Ownership.Of(account, session.Server.Cards);
        // Places are counted after owned offers are gone but before missing tiles are dropped, so
        // priorities rise but can have gaps: if the second of three pieces is a closed tournament,
        // the others get 0 and 2.
        session.Send(new QuilBytesFound(
        [
            .. session.Server.Content.Get<News>().All
                .Where(piece => piece.Offer is null || !owned.ContainsKey(piece.Offer.ID))
                .Select((piece, i) => Tile.Of(piece, i, session.Server))
                .OfType<Tile>(),
        ]));
    }
}

internal sealed record QuilBytesFound(Tile[] Tiles);

internal sealed record Tile(string ID, TileProperties Properties)
{
    /// <returns>None for a tournament that nobody can enter any more.</returns>
    public static Tile? Of(PieceOfNews piece, int place, LocalServer server) =>
        TileType.Of(piece, server) is { } type ? new Tile(piece.ID, new TileProperties(piece.Name, "large", place, type)) : null;
}

internal sealed record TileProperties(string InternalName, string Layout, int Priority, TileType TileType);

/// <summary>
/// A new kind of tile has to be listed here, or serialising it throws. The hint is the class's
/// name, so renaming a class changes what clients receive.
/// </summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "hint")]
[JsonDerivedType(typeof(QuilByteAlertTile), nameof(QuilByteAlertTile))]
[JsonDerivedType(typeof(QuilByteEventTile), nameof(QuilByteEventTile))]
[JsonDerivedType(typeof(QuilByteNewsTile), nameof(QuilByteNewsTile))]
[JsonDerivedType(typeof(QuilByteStoreTile), nameof(QuilByteStoreTile))]
internal abstract record TileType
{
    /// <summary>
    /// The first case that fits decides: an alert stays one even with an offer, and an offer goes
    /// before a tournament. A tournament that isn't held, or whose last start has come, gives null
    /// and doesn't fall through to plain news.
    /// </summary>
    public static TileType? Of(PieceOfNews piece, LocalServer server) => piece switch
    {
        { IsAlert: true } => new QuilByteAlertTile(piece.Name),
        { Offer: { } offer } => new QuilByteStoreTile(new SingleProductPredicate(offer.ID)),
        { Tournament: { } name } => server.Tournaments.Held.FirstOrDefault(one => one.Of.Name == name && server.Time.GetUtcNow() < one.LastStart) is { } held
            ? new QuilByteEventTile(new OtherEventPredicate([held.ID], 1))
            : null,
        _ => new QuilByteNewsTile(piece.Key, Wording.Picture(piece), $"{piece.Key}.note", $"{piece.Key}.words", piece.Link),
    };
}

internal sealed record QuilByteAlertTile(string PrefabName) : TileType;

internal sealed record QuilByteEventTile(Predicate Predicates) : TileType;

internal sealed record QuilByteStoreTile(Predicate Predicates) : TileType;

/// <summary>Its picture is the same in every layout.</summary>
internal sealed record QuilByteNewsTile(Wording MainTitle, Wording MainImageVertical, Wording SubPageTitle, Wording SubPageDescription, string SceneLink)
    : TileType
{
    public Wording MainImageHorizontal => MainImageVertical;

    public Wording MainImageRectangle => MainImageVertical;

    public Wording SubPageImage => MainImageVertical;
}

/// <summary>
/// The hint is written because tiles declare their Predicates as this base type; a property of a
/// derived type would go without it.
/// </summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "hint")]
[JsonDerivedType(typeof(SingleProductPredicate), nameof(SingleProductPredicate))]
[JsonDerivedType(typeof(OtherEventPredicate), nameof(OtherEventPredicate))]
internal abstract record Predicate;

internal sealed record SingleProductPredicate(Guid ProductID) : Predicate;

internal sealed record OtherEventPredicate(Guid[] TournamentIDs, int DisplayAmount) : Predicate;

/// <summary>A text by its key, or in the languages that it has.</summary>
internal sealed record Wording(string Token, Dictionary<string, string>? Bundle = null)
{
    /// <summary>
    /// Lets a plain key stand where a Wording is expected, as for the news tile's title and a
    /// painted picture; Bundle stays null.
    /// </summary>
    public static implicit operator Wording(string key) => new(key);

    /// <summary>What has an ending is a file, which clients download; all else is painted.</summary>
    public static Wording Picture(PieceOfNews piece) =>
        Path.HasExtension(piece.Picture) ? new Wording("", new() { [texts.Texts.English] = $"news/{piece.Picture}" }) : piece.Picture;
}
