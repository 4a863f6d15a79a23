using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.rules;
using vantrel.server.wire;

namespace vantrel.server.matches.state;

/// <summary>
/// A card as matches read it: all that follows from its print alone is found out once. All matches share it. The premium printing of a card
/// is one of its own, which players see and the rules don't.
/// </summary>
internal sealed class Printed
{
    private readonly string[] subtypes;
    private CardDefinition? definition;

    public Printed(Card card, Printings all, bool isPremium)
    {
        Card = card;
        All = all;
        IsPremium = isPremium;
        Keywords = card.Keywords.Together();
        Influence = [.. Enum.GetValues<Color>().Select(color => card.Influence.Count(one => one == color))];
        subtypes = ClientTypes.SubtypesOf(card);

        // All that stands on a spell happens as one.
        Lines = card.Kind == CardKind.Spell
            ? [read(Trigger.Played, 1, card.Abilities)]
            : [.. card.Abilities.Where(ability => ability.When != Trigger.Always).Select(ability => read(ability.When, ability.Every, [ability]))];
        Counting = Lines.SingleOrDefault(line => line.Every > 1);
        Plans = [.. Lines.Where(line => line.When is Trigger.Plan or Trigger.LastPlan)];
        Counted = [.. card.Abilities.Select(ability => ability.Effects.Select(countedBy)
            .FirstOrDefault(counted => counted is { Zone: Zone.Play or Zone.Void }))];
        var lasting = card.Abilities.Where(ability => ability.When == Trigger.Always).SelectMany(ability => ability.Effects).ToList();
        Shares = [.. lasting.OfType<Effect.Share>()];
        MoreSpellDamage = lasting.OfType<Effect.SpellsDealMore>().Sum(effect => effect.More);
        LessSpellCost = lasting.OfType<Effect.SpellsCostLess>().Sum(effect => effect.Less);
        FreesSpells = lasting.OfType<Effect.SpellsNeedNoInfluence>().Any();
    }

    public Card Card { get; }

    /// <summary>The card as clients know it.</summary>
    public CardDefinition Definition => definition ??= new CardDefinition(Card, All.Set);

    public bool IsPremium { get; }

    /// <summary>The same card for whoever doesn't care how it is printed.</summary>
    public Printed Plain => IsPremium ? All[Card.Number] : this;

    /// <summary>This printing as clients know it.</summary>
    public Archetype Archetype => Definition.Archetypes[IsPremium ? 1 : 0];

    /// <summary>The cards of the same edition, tokens included.</summary>
    public Printings All { get; }

    public CardKind Kind => Card.Kind;

    public bool IsUnit => Card.IsUnit;

    public bool IsSpell => Card.Kind == CardKind.Spell;

    public bool IsToken => Card.Rarity == Rarity.Token;

    /// <summary>Whether it is carried by a unit or a player.</summary>
    public bool IsAttachment => Card.Kind is CardKind.Weapon or CardKind.Curse or CardKind.Relic or CardKind.RelicWeapon;

    public Keywords Keywords { get; }

    /// <summary>How often the cost shows each colour, or how much of it a power card gives.</summary>
    public int[] Influence { get; }

    public IReadOnlyList<Line> Lines { get; }

    /// <summary>The line that counts until it happens. A card has one at most.</summary>
    public Line? Counting { get; }

    /// <summary>Of a site, the last one at the end.</summary>
    public IReadOnlyList<Line> Plans { get; }

    /// <summary>What each ability counts, if it counts anything that both players see.</summary>
    public Selection?[] Counted { get; }

    /// <summary>What others have as long as it is in play.</summary>
    public Effect.Share[] Shares { get; }

    /// <summary>For its owner, as long as it is in play.</summary>
    public int MoreSpellDamage { get; }

    public int LessSpellCost { get; }

    /// <summary>Whether its owner's spells need no influence.</summary>
    public bool FreesSpells { get; }

    public bool Is(Subtype subtype) => Array.IndexOf(subtypes, subtype.Name) >= 0;

    public override string ToString() => Card.Name;

    private static Selection? countedBy(Effect effect) => effect switch
    {
        Effect.Damage damage => damage.Amount.ForEach,
        Effect.Draw draw => draw.Cards.ForEach,
        Effect.Gain gain => gain.Amount.ForEach,
        _ => null,
    };

    private static Line read(Trigger when, int every, IReadOnlyList<Ability> abilities) => new(
        when,
        [.. abilities.SelectMany(ability => ability.Effects).Select(effect => new Clause(effect))],
        string.Join(' ', abilities.Select(ability => ability.Text)))
    {
        Every = every,
    };
}
