/*
 * Checks which detailed template DetailedCardSelector picks from a card's type and, for items, its
 * subtypes. The card is nothing but attributes wrapped in CardTypeData, and the configuration is
 * left as it is created.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.attributes;

namespace vantrel.match.tests.views;

public sealed class DetailedCardSelectorTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Items are told apart by subtypes: weapon, here in lower case, gives DetailedItem, and Relic
    /// gives DetailedRelicCurseBless. Avatar Weapon gives DetailedRelic. An Emote is shown with the
    /// template of a Unit.
    /// </summary>
    [Theory]
    [InlineData(CardTypes.Power, "", "DetailedEnergy")]
    [InlineData(CardTypes.Unit, "", "DetailedUnit")]
    [InlineData(CardTypes.AvatarAbility, "", "DetailedSpell")]
    [InlineData(CardTypes.Item, "", "DetailedItemCurseBless")]
    [InlineData(CardTypes.Item, "weapon", "DetailedItem")]
    [InlineData(CardTypes.Item, "Relic", "DetailedRelicCurseBless")]
    [InlineData(CardTypes.Item, "Avatar Weapon", "DetailedRelic")]
    [InlineData(CardTypes.CardTypeA, "", "DetailedLocation")]
    [InlineData(CardTypes.Emote, "", "DetailedUnit")]
    public void Template_FollowsFromTheKindOfCard(CardTypes type, string subtypes, string template)
    {
        var selector = new DetailedCardSelector(game.Add<MatchConfiguration>());
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.CardType, type);
        // The list holds single words, so "Avatar Weapon" becomes two subtypes.
        attributes.SetAttribute(VantrelAttributes.SubtypeList, subtypes.Split(' '));

        Assert.Equal(template, selector.Select(new CardTypeData(attributes.AsReadOnly), new VantrelMatchConfiguration())!.Name);
    }
}
