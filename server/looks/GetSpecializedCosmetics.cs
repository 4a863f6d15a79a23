/*
 * Answers with the belongings that have tiers and, for each tier, the condition for reaching it.
 * Wardrobe.TiersOf finds and orders the tiers. The condition goes out as data, so its attribute,
 * key and comparison must agree with what DraftWins stores and Wardrobe checks.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.sessions;

namespace vantrel.server.looks;

/// <summary>Asks which looks come in tiers.</summary>
internal sealed class GetSpecializedCosmetics : Request
{
    protected override void Answer(Session session, Account account)
    {
        var cards = session.Server.Cards.Set;
        session.Send(new SpecializedCosmetics(
        [
            .. from one in cards.Belongings
               let tiers = Wardrobe.TiersOf(one, cards).Select(static tier => new CosmeticTier(
                   tier.ID, new TierPredicate(AccountAttributes.DraftWins, new LeastCount(0, tier.Tier!.Value.Wins, ">=")))).ToArray()
               where tiers.Length > 0
               select new CosmeticSpecialization(one.ID, tiers),
        ]));
    }
}

internal sealed record SpecializedCosmetics(CosmeticSpecialization[] Specializations);

/// <param name="Tiers">The lowest first.</param>
internal sealed record CosmeticSpecialization([property: JsonPropertyName("cosmeticProductID")] Guid ProductID, CosmeticTier[] Tiers);

internal sealed record CosmeticTier([property: JsonPropertyName("tierArchetypeID")] Guid ID, TierPredicate Predicate);

/// <summary>Clients read the members by their order.</summary>
/// <param name="Name">The number of an attribute of the account.</param>
internal sealed record TierPredicate([property: JsonPropertyOrder(0)] int Name, [property: JsonPropertyOrder(1)] LeastCount ValueRequirements);

/// <summary>
/// For a tier that takes 5 wins this is 0, 5 and "&gt;=": the entry under key 0 must be at least 5.
/// That key has to equal the one under which DraftWins counts.
/// </summary>
internal sealed record LeastCount(int Key, int Value, string Operation);
