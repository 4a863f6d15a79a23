/*
 * Fills KnownCards with Count made-up archetypes when the component is created. Before that it
 * initializes the attribute definitions and feeds the game terms through the session as an offline
 * message. Each card is worked out by add from its number alone, so the same number gives the same
 * card in every run.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.sound;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.gameTerms;

namespace vantrel.scenes;

/// <summary>Makes up as many <see cref="KnownCards"/> as one likes, so that lists of cards can be tried out without a server.</summary>
public sealed class TestCards : Component
{
    /// <summary>
    /// Rules names a text that prints may share: keeper shows the rules of lowwater under its own
    /// name. The length of this table also sets the rhythm of colours and name numbers in add.
    /// </summary>
    private static readonly (string Key, string Rules, VisualCardTypes Kind, Rarities Rarity, string[] Subtypes)[] prints =
    [
        ("courser", "courser", VisualCardTypes.Unit, Rarities.Rare, ["Beast"]),
        ("lowwater", "lowwater", VisualCardTypes.Unit, Rarities.Uncommon, ["Mystic"]),
        ("bargain", "bargain", VisualCardTypes.Spell, Rarities.Common, ["Spell"]),
        ("keeper", "lowwater", VisualCardTypes.Unit, Rarities.Legendary, ["Mystic", "Soldier"]),
        ("oath", "bargain", VisualCardTypes.Spell, Rarities.Common, ["Fast", "Spell"]),
        ("moor", "live", VisualCardTypes.CardTypeA, Rarities.Rare, ["Site"]),
        ("idol", "bargain", VisualCardTypes.Attachment, Rarities.Uncommon, ["Relic"]),
    ];

    /// <summary>
    /// Read once, in OnCreated; a later change adds no cards.
    /// </summary>
    [Authored]
    public int Count { get; set; } = 10_000;

    protected override void OnCreated()
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        var session = Finder.FindOrThrow<SessionProvider>();
        Finder.FindOrThrow<VantrelGameTermsProvider>().SetSource(new ZarnGameTermsSource(session));
        session.DispatchOfflineMessage(new GameTermsAsDict
        {
            Dict =
            {
                ["keywords"] = ["Flying", "Aegis"],
                ["statuses"] = ["Exerted", "Stunned", "StunnedFading", "Dizzy", "Aegis"],
            },
        });
        var cards = Finder.FindOrThrow<KnownCards>();

        for (var i = 0; i < Count; i++)
        {
            add(cards, i);
        }
    }

    private static void add(KnownCards cards, int number)
    {
        // The remainder picks the print and the quotient counts the rounds through the table. With
        // seven prints, number 15 is lowwater in round 2, which gives it colour 2.
        var (key, rules, kind, rarity, subtypes) = prints[number % prints.Length];
        var color = (Colors)(number / prints.Length % 5);
        // The test for 11 comes first, so 0 and 55 are colourless although 5 divides them too. The
        // second colour lies two steps on, modulo 5, and so differs from the first: number 10 gets
        // colours 1 and 3.
        var colors = number % 11 == 0 ? [] : number % 5 == 0 ? [color, (Colors)(((int)color + 2) % 5)] : new[] { color };
        var isSpell = kind == VisualCardTypes.Spell;
        var type = kind switch
        {
            VisualCardTypes.Unit => CardTypes.Unit,
            VisualCardTypes.Spell => CardTypes.Spell,
            VisualCardTypes.Attachment => CardTypes.Item,
            _ => CardTypes.CardTypeA,
        };
        var art = kind switch
        {
            VisualCardTypes.Unit => "unit",
            VisualCardTypes.Spell => "spell",
            VisualCardTypes.Attachment => "relic",
            _ => "site",
        };
        var shades = colors.Length == 0 ? "none" : string.Join('-', colors).ToLowerInvariant();
        // The number makes the Guid, so ids don't repeat; one is added so that card 0 doesn't get
        // Guid.Empty.
        var id = new ArchetypeID(new Guid(number + 1, 0, 0, new byte[8]));
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.ArchID, id);
        attributes.SetAttribute(VantrelAttributes.Name, new LocalizableTextVariables(
            "sample.numbered",
            new TextVariables(numberMap: new() { ["{1}"] = number / prints.Length + 1 }, stringMap: new() { ["{0}"] = $"sample.{key}.name" }, varMap: null)));
        attributes.SetAttribute(VantrelAttributes.GameText, new LocalizableText($"sample.{rules}.rules"));
        attributes.SetAttribute(VantrelAttributes.CardImage, FormattableString.Invariant($"{art}/{shades}/{number}"));
        attributes.SetAttribute(VantrelAttributes.CardType, type);
        attributes.SetAttribute(VantrelAttributes.Rarity, rarity);
        attributes.SetAttribute(VantrelAttributes.SubtypeList, subtypes);
        attributes.SetAttribute(VantrelAttributes.ColorList, colors);
        // Up to two of the card's colours are asked for a second time: number 10, with colours 1
        // and 3, costs 1, 3, 1. Take stops at the end, so colourless cards stay without a colour
        // cost.
        attributes.SetAttribute(VantrelAttributes.ColorCost, (Colors[])[.. colors, .. colors.Take(number % 3)]);
        attributes.SetAttribute(VantrelAttributes.Cost, 1 + (number % 7));

        // OnAttack hangs on the same remainder as Strength below: units of strength 0 to 4 sound
        // light, 5 to 7 heavy.
        attributes.SetAttribute(VantrelAttributes.CoreSoundFX, new SoundFXValues
        {
            ComeIntoPlay = isSpell ? "spell/fire" : "card/play",
            OnDraw = "card/draw",
            OnAttack = number % 8 < 5 ? "match/hit-light" : "match/hit-heavy",
            OnHit = "match/shield",
            OnDeath = "match/death",
        });

        if (!isSpell)
        {
            attributes.SetAttribute(VantrelAttributes.Health, 1 + (number % 6));
        }

        if (type == CardTypes.Unit)
        {
            attributes.SetAttribute(VantrelAttributes.Strength, number % 8);
        }

        cards.Add(id, [.. attributes]);
    }
}
