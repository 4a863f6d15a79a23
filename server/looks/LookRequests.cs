/*
 * Changes which totem, card back or boards an account uses. Answer builds a wardrobe from the
 * account, the subclass's Chosen checks the wish against it and returns the attribute to store,
 * and only then is the session changed and success sent. A wish that isn't allowed throws
 * RefusedException before that, so the old look stays.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.looks;

/// <summary>The player wants to look otherwise in matches.</summary>
internal abstract class LookRequest : Request
{
    public sealed override object Refuse(string reason) => new SelectCosmeticFailed(reason);

    protected sealed override void Answer(Session session, Account account)
    {
        session.Change(Chosen(new Wardrobe(account, session.Server.Cards)));
        session.Send(new SelectCosmeticSucceeded());
    }

    /// <summary>What the account then has.</summary>
    protected abstract GameAttribute Chosen(Wardrobe wardrobe);

    /// <summary>
    /// The kind must match as well: the identifier of an owned card back is refused as a totem. The
    /// identifier comes back as it was sent, not replaced by a higher tier.
    /// </summary>
    protected static Guid Own(Wardrobe wardrobe, Guid id, BelongingKind kind) =>
        wardrobe.Find(id, kind) is not null ? id : throw new RefusedException("looks.notOwned");
}

internal sealed class SelectTotem : LookRequest
{
    [JsonPropertyName("archetypeID")]
    public required Guid Totem { get; init; }

    protected override GameAttribute Chosen(Wardrobe wardrobe) => new(AccountAttributes.Totem, Own(wardrobe, Totem, BelongingKind.Totem));
}

internal sealed class SelectCardBack : LookRequest
{
    [JsonPropertyName("archetypeID")]
    public required Guid CardBack { get; init; }

    protected override GameAttribute Chosen(Wardrobe wardrobe) => new(MatchAttributes.CardBack, Own(wardrobe, CardBack, BelongingKind.CardBack));
}

/// <summary>Each match is played on one of them.</summary>
internal sealed class SelectPlaymatSkins : LookRequest
{
    [JsonPropertyName("playmatSkinIDs")]
    public required Guid[] Boards { get; init; }

    /// <summary>
    /// At least one board, and none twice: [A, B] can pass, [] and [A, A] are refused. A single
    /// board that the player may not use refuses the whole list.
    /// </summary>
    protected override GameAttribute Chosen(Wardrobe wardrobe) => Boards.Length > 0 && Boards.Distinct().Count() == Boards.Length
        ? new(AccountAttributes.Boards, Array.ConvertAll(Boards, board => Own(wardrobe, board, BelongingKind.Playmat)))
        : throw new RefusedException("looks.notOwned");
}

internal sealed record SelectCosmeticSucceeded;

internal sealed record SelectCosmeticFailed(LocalizableText Reason);
