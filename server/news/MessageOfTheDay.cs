/*
 * Answers a client's request for the news with up to three pieces, each as a slot with a small
 * picture and a page of its own. MessageOfTheDayV3.Of picks the pieces and the layout by the kind
 * asked for, and Slot.Of works out what each piece shows and where it leads, from its offer, its
 * tournament or its own link.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.news;

/// <summary>Asks for the same news in their older form.</summary>
internal sealed class RequestMOTDForAccount : Request
{
    public required string Type { get; init; }

    [JsonPropertyName("account_id")]
    public Guid? AccountID { get; init; }

    public required string Platform { get; init; }

    protected override void Answer(Session session, Account account) => session.Send(MessageOfTheDayV3.Of(Type, session.Server));
}

/// <summary>The first of the news, of which one is larger than the others.</summary>
/// <param name="Slots">By their places.</param>
internal sealed record MessageOfTheDayV3(Guid ID, Wording Title, Wording Message, Wording Background, string Layout, Dictionary<int, Slot> Slots)
{
    public const string Standard = "Standard";
    public const string Maintenance = "Maintenance";
    public const string Landing = "Landing";

    /// <summary>
    /// The landing layout below names a size for places 0 to 2, so it has to change along with
    /// this.
    /// </summary>
    private const int most = 3;

    /// <summary>
    /// Kinds are not checked: one that is neither Maintenance nor Landing is answered like
    /// Standard, apart from the ID.
    /// </summary>
    public static MessageOfTheDayV3 Of(string kind, LocalServer server)
    {
        PieceOfNews[] shown = kind == Maintenance ? [] : [.. server.Content.Get<News>().All.Where(static piece => !piece.IsAlert).Take(most)];
        // The ID is made from the kind and the names shown, in their order. Another piece or
        // another order changes what goes into it; a new picture or link under the same name does
        // not.
        return new MessageOfTheDayV3(
            StableID.Of($"{kind} {string.Join(' ', shown.Select(static piece => piece.Name))}"),
            "news.title",
            kind == Maintenance ? "news.maintenance" : "-",
            "place/primal-shadow/city",
            kind == Landing ? """{"0":"small","1":"small","2":"small"}""" : "1x2",
            shown.Select((piece, i) => (Piece: piece, Place: i)).ToDictionary(static one => one.Place, one => Slot.Of(one.Piece, server)));
    }
}

internal sealed record Slot(
    Wording Title, Wording Background, Wording Footer, string SubpageTemplate, Wording SubpageTitle, Wording SubpageBackground, Wording SubpageDescription)
{
    public bool Active => true;

    public bool Display => true;

    public string? SubpageProductId { get; init; }

    public string? SubpageEventId { get; init; }

    public string? SubpageScene { get; init; }

    public static Slot Of(PieceOfNews piece, LocalServer server)
    {
        // Null if the piece is about no tournament, or about one that is not being held now. It is
        // then shown as plain news, unless it has an offer.
        var held = server.Tournaments.Held.FirstOrDefault(one => one.Of.Name == piece.Tournament);
        Wording picture = piece.Offer switch
        {
            // Of a board there are several pictures.
            { Kind: BelongingKind.Playmat } board => $"{board.Picture}whole",
            { } offer => Pictures.Of(offer),
            null => held?.Of.Picture ?? Wording.Picture(piece),
        };
        // An offer goes before a tournament, as with the picture. A piece with both is shown as a
        // product but still carries the event's id.
        var template = piece.Offer is not null ? "product-highlight" : held is not null ? "event" : "news";
        return new Slot(piece.Key, picture, $"{piece.Key}.note", template, piece.Key, picture, $"{piece.Key}.words")
        {
            SubpageProductId = piece.Offer is { } sold ? $"{sold.Name} {sold.ID}" : null,
            SubpageEventId = held is null ? null : $"{piece.Tournament} {held.ID}",
            SubpageScene = piece.Offer switch { null => piece.Link, { Kind: BelongingKind.Pack } => "Store:MainPacks", _ => "Store:MainTotems" },
        };
    }
}
