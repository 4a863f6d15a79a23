/*
 * Builds the serialized message that lists a given number of archetypes. makeCard gives each an ID
 * and the attributes that attributesOf derives from its number, so the same count gives the same
 * cards every time. Numbers go in pairs, the plain card before its premium version, and an odd
 * count leaves the last card without one.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.sound;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.protobuf;
using vrk.protocol;
using vrk.protocol.collection;

namespace vantrel.benchmarks.definitions;

/// <summary>The server's list of all archetypes: cards with as many attributes as real ones have, each also in a premium version.</summary>
internal static class CardMessage
{
    public static byte[] Make(int cards)
    {
        var message = new AllArchetypesFound { checksum = "0123456789abcdef" };
        message.archetypes.AddRange(Enumerable.Range(0, cards).Select(makeCard));
        return new ProtobufSerializer().Serialize(message);
    }

    private static vrk.protocol.Archetype makeCard(int number)
    {
        var card = new vrk.protocol.Archetype { guid = idOf(number).ToProtoGuid() };
        card.attributes.AddRange(attributesOf(number).Select(static attribute => attribute.FromIAttribute()));
        return card;
    }

    /// <summary>
    /// An odd factor keeps the IDs apart even where the product wraps, as it does from 13 on in
    /// C#'s default unchecked arithmetic. Parent relies on the same number giving the same ID
    /// again.
    /// </summary>
    private static Guid idOf(int number) => new(number * 0x9E3779B, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10);

    private static IEnumerable<BaseAttribute> attributesOf(int number)
    {
        var isPremium = number % 2 == 1;
        // Cards 6 and 7 both get 3 here and so share their name, text, picture and costs; 7 is the
        // premium one and names 6 as its parent.
        var printed = number / 2;
        yield return VantrelAttributes.ArchID.Factory(new ArchetypeID(idOf(number)));
        yield return VantrelAttributes.Name.Factory(new LocalizableText($"card.{printed}.name"));
        yield return VantrelAttributes.GameText.Factory(new LocalizableText($"card.{printed}.text"));
        yield return VantrelAttributes.CardImage.Factory($"Cards/Pictures/{printed}");
        yield return VantrelAttributes.CardNumber.Factory(printed % 400);
        // A set has 400 cards: 401 becomes card number 1 of set 1.
        yield return VantrelAttributes.SetNumber.Factory(printed / 400);
        yield return VantrelAttributes.Parent.Factory(isPremium ? new(idOf(number - 1)) : null);
        yield return VantrelAttributes.IsPremium.Factory(isPremium);
        yield return VantrelAttributes.CardType.Factory((CardTypes)(printed % 4));
        yield return VantrelAttributes.Rarity.Factory((Rarities)(2 + (printed % 4)));
        yield return VantrelAttributes.SubtypeList.Factory(["Soldier", $"Subtype{printed % 50}"]);
        yield return VantrelAttributes.KeywordList.Factory(printed % 3 == 0 ? ["Flying", "Endurance"] : []);
        yield return VantrelAttributes.KeywordsAndGameTermsHanger.Factory(["Flying"]);
        // There are at most 5000 different abilities, however many cards are asked for; from there
        // on cards share them.
        yield return VantrelAttributes.AbilityDefs.Factory([new AbilityID(idOf(printed % 5000))]);
        yield return VantrelAttributes.ColorList.Factory([(Colors)(printed % 5)]);
        yield return VantrelAttributes.ColorCost.Factory([(Colors)(printed % 5), (Colors)(printed % 5)]);
        yield return VantrelAttributes.Cost.Factory(printed % 9);
        yield return VantrelAttributes.Strength.Factory(printed % 8);
        yield return VantrelAttributes.Health.Factory(printed % 10);
        yield return VantrelAttributes.ArtVersion.Factory(0);
        yield return VantrelAttributes.Purchaseable.Factory(true);
        yield return VantrelAttributes.Sellable.Factory(true);
        yield return VantrelAttributes.CoreSoundFX.Factory(new SoundFXValues { OnAttack = "Hit", ComeIntoPlay = $"Enter{printed % 100}" });
    }
}
