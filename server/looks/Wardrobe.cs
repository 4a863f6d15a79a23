using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;

namespace vantrel.server.looks;

/// <summary>What a player may use in matches: what they own, and what that has turned into.</summary>
internal sealed class Wardrobe(Account account, Edition cards)
{
    private readonly Dictionary<Guid, OwnedCopies> owned = Ownership.Of(account, cards);

    /// <summary>What the identifier stands for, if the player may use it as that.</summary>
    public Belonging? Find(Guid id, BelongingKind kind) =>
        cards.Set.Belongings.FirstOrDefault(one => one.ID == id && one.Kind == kind) is { } found && has(found) ? found : null;

    /// <summary>What others see of it: the highest tier, unless the player has chosen a certain one.</summary>
    public Belonging NowOf(Belonging chosen) => TiersOf(chosen, cards.Set).LastOrDefault(has) ?? chosen;

    /// <summary>The lowest first.</summary>
    public static IEnumerable<Belonging> TiersOf(Belonging one, CardSet cards) =>
        cards.Belongings.Where(other => other.Tier?.Of == one.Name).OrderBy(static other => other.Tier!.Value.Wins);

    private bool has(Belonging belonging) => belonging.Tier is { } tier
        ? cards.Set.Belongings.Any(other => other.Name == tier.Of && has(other)) && DraftWins.Of(account) >= tier.Wins
        : owned.ContainsKey(belonging.ID);
}
