/*
 * Builds the cached list of hero upgrades from the leagues in the tournament table. GroupsIn
 * gathers their identifiers and looks up the cards, and VantrelUpgrade.Of turns each into the
 * attributes that it has or changes.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;
using vantrel.server.matches.state;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.upgrades;

/// <summary>Asks for the upgrades that heroes can have. Each is a card that the hero carries.</summary>
internal sealed class VantrelGetUpgrades() : CachedDataRequest("VantrelUpgrades")
{
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content)
    {
        var cards = Printings.Of(content.Get<CardSet>());
        // Tournaments without a league add nothing. An upgrade that is offered more than once is
        // kept once, or it would be listed again under another place.
        var upgrades = content.Get<TournamentTable>().All.SelectMany(static one => one.League?.Upgrades ?? []).SelectMany(static choices => choices).Distinct();
        // Each identifier has to be that of a known card, as the result of Find is used unchecked.
        return [("heroes", new VantrelUpgrades([.. upgrades.Select((id, i) => VantrelUpgrade.Of(cards.Find(id)!, i))]))];
    }
}

internal sealed record VantrelUpgrades(VantrelUpgrade[] Upgrades);

/// <summary>
/// A card with 2 strength and 0 health gets one change, with a ModValue of 2 for strength, and none
/// for health.
/// </summary>
internal sealed record VantrelUpgrade(Guid UpgradeID, GameAttribute[] Attributes)
{
    /// <param name="order">Its place among all.</param>
    public static VantrelUpgrade Of(Printed upgrade, int order)
    {
        // These two are left out of the copied attributes because they are set anew below;
        // otherwise they could be there twice.
        int[] changed = [CardAttributes.Keywords, CardAttributes.SortOrder];
        return new VantrelUpgrade(
            upgrade.Card.ID,
            [
                .. upgrade.Definition.Archetypes[0].Attributes.Where(attribute => !changed.Contains(attribute.Name)),
                new(CardAttributes.SortOrder, (float)order),
                .. change(CardAttributes.Strength, upgrade.Card.Strength),
                .. change(CardAttributes.Health, upgrade.Card.Health),
                .. add([.. upgrade.Card.Keywords.Select(static keyword => keyword.ID)]),
            ]);
    }

    private static GameAttribute[] add(string[] keywords) => keywords.Length == 0 ? [] : [new(CardAttributes.Keywords, keywords, keywords)];

    /// <summary>The upgrade itself has neither strength nor health.</summary>
    private static GameAttribute[] change(int attribute, int bonus) => bonus == 0 ? [] : [GameAttribute.Lost(attribute) with { ModValue = bonus }];
}
