/*
 * Builds a small match from sample cards, copies a view of each card into the rows that take it,
 * and lets named steps change the cards. A step flips its name in a set and then works out the
 * attributes of all cards from the whole set, so steps combine and can be taken back in any order.
 * Grey also tints the images of the views. OnStarted fills the cards, texts and views that the
 * steps go through; until then a step finds nothing to change.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>A card of each kind, as a match shows it: whole, small and on the board. Each step changes all of them until it is taken back.</summary>
public sealed class CardStates : Component
{
    /// <summary>
    /// A card's own number and an item's bonus go through the same change, which skips whichever of
    /// the two has no OriginalValue.
    /// </summary>
    private static readonly AttributeDefinition<int?>[] strengths = [VantrelAttributes.Strength, VantrelAttributes.StrengthBonus];
    private static readonly AttributeDefinition<int?>[] healths = [VantrelAttributes.Health, VantrelAttributes.HealthBonus];

    [Authored]
    private Row[] rows = [];

    private readonly List<EntityComponent> cards = [];
    /// <summary>
    /// Kept so that Silence can be taken back after it has set the ability's text to null.
    /// </summary>
    private readonly Dictionary<EntityComponent, LocalizableText> rules = [];
    private readonly List<SceneObject> views = [];
    private readonly HashSet<string> steps = [];

    public IReadOnlyList<EntityComponent> Cards => cards;

    /// <summary>Better than printed: stronger, healthier, cheaper.</summary>
    public void Raise() => step(nameof(Raise));

    /// <summary>Worse than printed.</summary>
    public void Lower() => step(nameof(Lower));

    public void Damage() => step(nameof(Damage));

    public void Silence() => step(nameof(Silence));

    public void Exert() => step(nameof(Exert));

    public void Gild() => step(nameof(Gild));

    public void Grey()
    {
        // Has to come first: it flips the name, and the faces are tinted by whether the name is in
        // the set afterwards.
        step(nameof(Grey));
        var faces = new List<Still>();
        views.ForEach(view => view.GetComponentsInChildren(faces, includeInactive: true));
        faces.ForEach(face => face.Gray = steps.Contains(nameof(Grey)) ? 1 : 0);
    }

    protected override void OnStarted()
    {
        var match = Finder.FindOrThrow<AnimationMatchData>().Begin();
        // The cards below take this player's ID as that of their controller, so the player has to
        // be added before them.
        match.Player1.Player = match.Add(null, EntityUtil.PlayerClass);

        foreach (var sample in samples())
        {
            var card = match.AddCard(null, [.. sample.Make(), VantrelAttributes.ControllingPlayer.Factory(match.Player1.Player.EntityID)]);
            // The text belongs to an ability of the card, not to the card itself, and step reaches
            // that ability as the first child. Samples without Rules get one too, because step
            // expects it on every card.
            match.AddAbility(card, VantrelAttributes.GameText.Factory(new LocalizableText(sample.Rules)));
            card.SetAttribute(VantrelAttributes.GameText, null);
            rules.Add(card, new LocalizableText(sample.Rules));
            cards.Add(card);
        }

        foreach (var row in rows)
        {
            // Rows copy views but share the cards, so a step changes each card once for all rows.
            var shown = cards.FindAll(card => !row.IsBoard || card.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Unit);

            for (var i = 0; i < shown.Count; i++)
            {
                var view = row.Template.Copy(row.Place);
                view.SetActive(true);
                // Centres the row on its place: three cards stand at -1, 0 and 1 times Step, four
                // at -1.5 to 1.5. The float divisor keeps the half that a whole division would
                // drop.
                view.Transform.LocalPosition = new Vector3((i - ((shown.Count - 1) / 2f)) * row.Step, 0, 0);
                view.Transform.LocalScale = new Vector3(row.Scale, row.Scale, 1);
                view.Data = shown[i].Composition;
                views.Add(view.Object);
            }
        }
    }

    private static IEnumerable<SampleCard> samples() =>
    [
        new()
        {
            Title = "sample.courser.name", TypeLine = "Beast", Rules = "sample.courser.rules", Cost = 3, Strength = 4, Health = 2,
            Image = "unit/fire/1-10/kiln-hound-beast-unit-common",
            Colors = [Colors.Fire], Influence = [Colors.Fire], Rarity = Rarities.Rare,
        },
        new()
        {
            Title = "sample.bargain.name", TypeLine = "Spell", Rules = "sample.bargain.rules", Cost = 2, Image = "spell/shadow/1-1/bargain",
            Type = CardTypes.Spell,
            Colors = [Colors.Shadow], Influence = [Colors.Shadow, Colors.Shadow],
        },
        new()
        {
            Title = "sample.moor.name", TypeLine = "Site", Rules = "sample.lowwater.rules", Cost = 5, Health = 6, Image = "site/shadow/moor",
            Type = CardTypes.CardTypeA,
            Colors = [Colors.Shadow, Colors.Fire], Influence = [Colors.Shadow, Colors.Fire], Rarity = Rarities.Legendary,
        },
        new()
        {
            Title = "sample.oath.name", TypeLine = "Weapon", Cost = 2, StrengthBonus = 2, HealthBonus = 0, Image = "relic/justice/2/sword-weapon",
            Type = CardTypes.Item,
            Colors = [Colors.Justice], Influence = [Colors.Justice], Rarity = Rarities.Uncommon,
        },
        new()
        {
            Title = "sample.keeper.name", TypeLine = "Curse", Cost = 1, StrengthBonus = -2, HealthBonus = -1, Image = "relic/primal/3/curse",
            Type = CardTypes.Item,
            Colors = [Colors.Primal], Influence = [Colors.Primal],
        },
        new()
        {
            Title = "sample.idol.name", TypeLine = "Relic", Rules = "sample.bargain.rules", Cost = 4, Armor = 3, Image = "relic/time/4/idol",
            Type = CardTypes.Item,
            Colors = [Colors.Time], Influence = [Colors.Time], Rarity = Rarities.Rare,
        },
        new()
        {
            Title = "sample.lowwater.name", TypeLine = "Power", Image = "background/primal/sea", Type = CardTypes.Power,
            Colors = [Colors.Primal, Colors.Shadow],
        },
    ];

    private void step(string name)
    {
        if (!steps.Remove(name))
        {
            steps.Add(name);
        }

        // Raise alone gives 2, Lower alone -1, both together 1. Cost takes the opposite sign,
        // since a better card is cheaper.
        var better = (steps.Contains(nameof(Raise)) ? 2 : 0) - (steps.Contains(nameof(Lower)) ? 1 : 0);
        var wounds = steps.Contains(nameof(Damage)) ? 1 : 0;

        foreach (var card in cards)
        {
            change(card, VantrelAttributes.Cost, -better, 0);
            Array.ForEach(strengths, number => change(card, number, better, 0));
            Array.ForEach(healths, number => change(card, number, better, wounds));
            change(card, VantrelAttributes.Armor, better, 0);
            // This and the lines below write both states on every step, which is how a step is
            // undone. The lists are replaced whole, so entries from elsewhere would be lost.
            card.SetAttribute(VantrelAttributes.IsPremium, steps.Contains(nameof(Gild)));
            card.SetAttribute(VantrelAttributes.StatusList, steps.Contains(nameof(Exert)) ? ["Exerted"] : []);
            card.SetAttribute(VantrelAttributes.SuppressEffectList, steps.Contains(nameof(Silence)) ? ["Silenced"] : []);
            card.Children[0].SetAttribute(VantrelAttributes.GameText, steps.Contains(nameof(Silence)) ? null : rules[card]);
        }
    }

    private static void change(EntityComponent card, AttributeDefinition<int?> number, int better, int wounds)
    {
        var old = card.GetAttribute(number);

        if (old.OriginalValue is { } now)
        {
            // Takes the last change off before the new one goes on, so that steps don't pile up:
            // an OriginalValue of 6 with a ModValue of 2 leads back to 4, and a better of 1 then
            // makes 5. Wounds lower only the first number passed on.
            var value = now - (old.ModValue ?? 0) + better;
            card.ModifyAttribute(number.Factory(value - wounds, value, better));
        }
    }

    /// <summary>All cards side by side, in one template.</summary>
    public sealed class Row
    {
        [Authored]
        public Transform Place = null!;

        [Authored]
        public SubscriptionProvider Template = null!;

        [Authored]
        public float Scale = 1;

        [Authored]
        public float Step;

        /// <summary>Has only what stands on the board.</summary>
        [Authored]
        public bool IsBoard;
    }
}
