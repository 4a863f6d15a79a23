/*
 * Turns one card into what clients receive: an archetype for each printing, a definition for each
 * ability and the texts behind their keys. The constructor works in a fixed order: abilities
 * first, then the shared attributes through describe, then the two archetypes around them. Texts
 * is worked out anew at each reading, from the same card and the same TextKeys, so that keys in
 * the attributes and texts under them stay in step. PlansOf derives further cards from a site's
 * named abilities, which Definitions defines like the others and to which describe refers by ID.
 */
using vantrel.server.cards.rules;
using vantrel.server.wire;

namespace vantrel.server.cards.definitions;

/// <summary>A card as clients know it: an archetype for the plain printing and one for the premium one, abilities and texts.</summary>
internal sealed class CardDefinition
{
    private readonly Card card;

    public CardDefinition(Card card, CardSet set)
    {
        this.card = card;
        // Has to be set before describe runs, which puts the IDs of the abilities among the
        // attributes. The ID counts abilities from 0 but the text key from 1, so the first ability
        // has an ID made from ".0" and a key that ends in "rules1".
        Abilities = [.. card.Abilities.Select((ability, i) => new AbilityDefinition(
            StableID.Of($"ability {card.Number}.{i}"),
            card.Number.Set,
            [new GameAttribute(CardAttributes.GameText, new LocalizableText(TextKeys.RulesOf(card.Number, i + 1)))]))];

        var attributes = new List<GameAttribute>();
        describe(attributes, set);
        var premium = PremiumIDOf(card);
        Archetypes =
        [
            new Archetype(card.ID, [new(CardAttributes.ArchetypeID, card.ID), .. attributes, new(CardAttributes.PremiumID, premium)]),
            new Archetype(premium,
            [
                new(CardAttributes.ArchetypeID, premium), .. attributes, new(CardAttributes.IsPremium, true), new(CardAttributes.Parent, card.ID),
                new(CardAttributes.IsPurchasable, false), new(CardAttributes.CantBuyReason, new LocalizableText("store.notforsale")),
            ]),
        ];
    }

    public Archetype[] Archetypes { get; }

    public AbilityDefinition[] Abilities { get; }

    public IEnumerable<(string Key, string Text)> Texts
    {
        get
        {
            yield return (TextKeys.NameOf(card.Number), card.Name);
            yield return (TextKeys.FlavorOf(card.Number), card.Flavor);

            // The same condition decides in describe whether the key is sent, so there is no key
            // without a text.
            if (ownText is { } text)
            {
                yield return (TextKeys.TextOf(card.Number), text);
            }

            // An ability with a single sentence gets no key for it, since Skip(1) passes over the
            // only one. With two sentences the first ability yields rules1, rules1.1 and rules1.2.
            foreach (var (i, ability) in card.Abilities.Index())
            {
                yield return (TextKeys.RulesOf(card.Number, i + 1), ability.Text);

                // Whoever chooses a target reads only what happens to it.
                foreach (var (j, sentence) in ability.Sentences.Index().Skip(ability.Sentences.Count > 1 ? 0 : 1))
                {
                    yield return (TextKeys.RulesOf(card.Number, i + 1, j + 1), sentence);
                }
            }
        }
    }

    /// <summary>
    /// Their numbers go out as bonuses. Relic weapons are not among them: they have strength and
    /// armor of their own.
    /// </summary>
    private bool isCarried => card.Kind is CardKind.Weapon or CardKind.Curse;

    /// <summary>What a card does by its kind, where that is not plain from its numbers alone.</summary>
    private string? ownText => card switch
    {
        { Kind: CardKind.Curse, Abilities.Count: 0 } => $"The cursed unit gets {card.Strength:+0;-0;+0}/{card.Health:+0;-0;+0}.",
        { Kind: CardKind.Power, Influence.Count: 0 } => "Gain 1 power.",
        { Kind: CardKind.Power } => $"Gain 1 power and {string.Concat(card.Influence.Select(color => $"<img={color}-pip/>".ToLowerInvariant()))} influence.",
        _ => null,
    };

    public static Guid PremiumIDOf(Card card) => StableID.Of($"card {card.Number} premium");

    /// <summary>Clients show a site's plans as cards of their own.</summary>
    public static IEnumerable<Card> PlansOf(Card site) => site.Abilities
        .Where(ability => ability.Name is not null)
        .Select((ability, i) => new Card(site.Number with { Plan = i + 1 }, ability.Name!, CardKind.Spell, Rarity.Token)
        {
            // Unnamed abilities are dropped before counting, so plans are numbered from 1 without
            // gaps. The ability's text must contain "</b> ", as the plan keeps only what follows
            // the first one: "<b>Rest</b> Draw a card." becomes "Draw a card."
            ID = StableID.Of($"card {site.Number with { Plan = i + 1 }}"),
            Influence = site.Influence,
            Abilities = [ability with { When = Trigger.Played, Text = ability.Text[(ability.Text.IndexOf("</b> ", StringComparison.Ordinal) + 5)..] }],
            Picture = (site.Number with { Plan = i + 1 }).ToString(),
        });

    private void describe(List<GameAttribute> attributes, CardSet set)
    {
        add(CardAttributes.Name, new LocalizableText(TextKeys.NameOf(card.Number)));
        add(CardAttributes.Description, new LocalizableText(TextKeys.FlavorOf(card.Number)));
        add(CardAttributes.Picture, Pictures.Of(card));
        add(CardAttributes.Sounds, CardSounds.Of(card));
        add(CardAttributes.SetNumber, card.Number.Set);

        // Clients know cards by it in the texts of decks, which have no plans.
        if (card.Number.Plan == 0)
        {
            add(CardAttributes.CardNumber, card.Number.Number);
        }

        // Copies looks for this "Special" to leave such cards out. Other rarities go out as the
        // enum value, not as a string.
        add(CardAttributes.Rarity, card.Rarity is Rarity.Basic or Rarity.Token ? "Special" : card.Rarity);
        add(CardAttributes.CardType, ClientTypes.TypeOf(card.Kind));
        add(CardAttributes.Supertypes, ClientTypes.SupertypesOf(card));
        add(CardAttributes.Subtypes, ClientTypes.SubtypesOf(card));
        add(CardAttributes.Cost, card.Cost);
        add(CardAttributes.Colors, card.Colors);

        // A power's influence is what it gives, which ownText tells, so it is not sent as the
        // card's influence.
        if (card.Kind == CardKind.Power)
        {
            add(CardAttributes.IsAdvancedPower, card.Rarity != Rarity.Basic);
        }
        else
        {
            add(CardAttributes.Influence, card.Influence.ToArray());
        }

        // At 3/2 a unit gets Strength 3 and Health 2, a weapon or curse StrengthBonus 3 and
        // HealthBonus 2, and a relic weapon Strength 3 and Armor 2. A site gets its Health.
        if (card.IsUnit || isCarried || card.Kind == CardKind.RelicWeapon)
        {
            add(isCarried ? CardAttributes.StrengthBonus : CardAttributes.Strength, card.Strength);
        }

        if (card.IsUnit || isCarried || card.Kind is CardKind.RelicWeapon or CardKind.Site)
        {
            add(isCarried ? CardAttributes.HealthBonus : card.Kind == CardKind.RelicWeapon ? CardAttributes.Armor : CardAttributes.Health, card.Health);
        }

        if (ownText is not null)
        {
            add(CardAttributes.GameText, new LocalizableText(TextKeys.TextOf(card.Number)));
        }

        if (card.FetchesFromMarket)
        {
            add(CardAttributes.MarketEnabled, true);
        }

        add(CardAttributes.Keywords, card.Keywords.Select(keyword => keyword.ID).ToArray());
        add(CardAttributes.Abilities, Array.ConvertAll(Abilities, ability => ability.ID));
        add(CardAttributes.ExplainedWords, ExplainedWords.On(card, set.Words));
        add(CardAttributes.ShownCards, shownCards(set));
        // The last plan is left out: a site with three plans brings the first two, while
        // shownCards lists all three. A plan still has its ability's name, so PlansOf yields one
        // card for it, which SkipLast drops.
        add(CardAttributes.Brings, PlansOf(card).SkipLast(1).Select(plan => plan.ID).ToArray());

        void add(int attribute, object value)
        {
            // Leaves out empty arrays only; a zero or a false is still sent.
            if (value is not Array { Length: 0 })
            {
                attributes.Add(new GameAttribute(attribute, value));
            }
        }
    }

    private Guid[] shownCards(CardSet set) => card.Kind == CardKind.Site
        ? [.. PlansOf(card).Select(plan => plan.ID)]
        : [.. card.Abilities.SelectMany(ability => ability.Effects).Select(tokenOf).OfType<CardNumber>().Distinct().Select(token => set[token].ID)];

    /// <summary>
    /// OfType in shownCards drops the nulls of effects without a token. A new effect that brings a
    /// token needs a case here, or clients will not show that token beside the card.
    /// </summary>
    private static CardNumber? tokenOf(Effect effect) => effect switch
    {
        Effect.PlayTokens played => played.Token,
        Effect.TurnInto turned => turned.Token,
        _ => null,
    };
}
