/*
 * Builds a match with 60 cards and two players, and lets public methods change what is seen or
 * heard of it. OnStarted makes the piles and cards, files each card as a Placed in the lists that
 * the other methods pick from, and calls Place last. Place, Grey, Lift and Hide each hand toggle a
 * step for a layer of their own, so a second call takes the first back. Befall writes into the
 * match's own data instead, while Deal, Strike and Kill run as tasks over several frames. Units
 * are picked by their index in board, so its order must be kept.
 */
using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.zoom;
using vantrel.match;
using vantrel.match.sound;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.scenes;

/// <summary>
/// A made-up match with 60 cards. Each step adds somebody who has a say about how they are shown, or takes them away again.
/// </summary>
public sealed class TestTable : Component
{
    private static readonly Quaternion upright = Rotations.FromEuler(66, 0, 0);
    private static readonly Quaternion lying = Rotations.FromEuler(90, 0, 0);

    /// <summary>How cards fly from the deck.</summary>
    [Authored]
    private CurveMotion way = null!;

    /// <summary>
    /// The two players come first, then the 60 cards. Place's step goes through this list, so a
    /// card taken out of it is no longer laid out, even while board still holds it.
    /// </summary>
    private readonly List<Placed> cards = [];
    /// <summary>
    /// Four rows of six: 0 to 5 are the player's front, 6 to 11 the opponent's front, 12 to 17 the
    /// opponent's back, 18 to 23 the player's back.
    /// </summary>
    private readonly List<Placed> board = [];
    /// <summary>
    /// The player's cards have even indices and the opponent's odd ones, so the last is the
    /// opponent's.
    /// </summary>
    private readonly List<Placed> hands = [];
    /// <summary>
    /// Holds a requester for each layer that is switched on; a layer without an entry is off.
    /// </summary>
    private readonly Dictionary<MatchCardLayer, ObjectlessRenderRequester> steps = [];
    private AnimationMatchData match = null!;
    private bool isBefallen;

    /// <summary>One of the cards that the player doesn't know.</summary>
    public EntityComponent Hidden => hands[^1].Card;

    /// <summary>Everything lies where it belongs.</summary>
    public void Place() => toggle(MatchCardLayer.PlayAreas, (shown, requester) =>
    {
        // The step reads each Place when it runs, not when it was handed over, so it can follow
        // the places that deal changes.
        foreach (var card in cards)
        {
            var configuration = configure(shown, requester, card);
            (configuration.Show, configuration.Transform, configuration.Mode) = (true, card.Place, board.Contains(card) || EntityUtil.IsPlayer(card.Card)
                ? DisplayMode.Simple
                : DisplayMode.Detailed);
            configuration.tintColor = default(Color);
            (configuration.MOZConfig!.Type, configuration.MOZConfig.Delay) = (EntityUtil.IsPlayer(card.Card)
                ? MOZType.HangersOnly
                : MOZType.Copy, hands.Contains(card) ? 0.2f : 0.4f);
        }
    });

    /// <summary>Some of the units are exhausted.</summary>
    public void Grey() => toggle(MatchCardLayer.CardState, (shown, requester) =>
    {
        // Takes 0, 3, 6 and so on up to 21: eight units, two of each row.
        for (var i = 0; i < board.Count; i += 3)
        {
            configure(shown, requester, board[i]).GrayConfig!.Gray = 0.9f;
        }
    });

    /// <summary>Something has befallen each unit of the player's front row and some of the opponent's, until it is pressed again.</summary>
    public void Befall()
    {
        // Turned over first, because all the calls below read it to choose between giving and
        // taking back.
        isBefallen = !isBefallen;
        befall(0, "Stunned");
        befall(1, "Aegis");
        befall(2, "Exerted");
        befall(6, "StunnedFading");
        befall(7, "Aegis", "Exerted");
        set(3, VantrelAttributes.KeywordList, isBefallen ? ["Flying"] : []);
        set(10, VantrelAttributes.KeywordList, isBefallen ? ["Flying", "Deadly"] : []);
        set(5, VantrelAttributes.KeywordList, isBefallen ? ["Quickdraw"] : []);
        // Unlike the lists above, which are replaced, these numbers are added to what is there, so
        // the next press has to take off the same amount.
        change(4, VantrelAttributes.Strength, 2);
        change(4, VantrelAttributes.Health, 2);
        change(9, VantrelAttributes.Health, -1);
        // Cleared on both presses: the second one ends the fight, and the first starts from
        // nothing.
        match.AttackEffects.Clear();

        if (isBefallen)
        {
            // The fifth unit of the player's front row attacks the fourth of the opponent's. The
            // fight is told once from each side, with the IDs swapped.
            match.AttackEffects.BeginAttack(board[4].Card.EntityID, board[9].Card.EntityID);
            match.AttackEffects.BeginDefend(board[9].Card.EntityID, board[4].Card.EntityID);
        }
    }

    /// <summary>Some units step forward.</summary>
    public void Lift() => toggle(MatchCardLayer.GameplayOverride, (shown, requester) =>
    {
        // Takes 0, 4 and 8: two units of the player's front row and the site in the opponent's.
        for (var i = 0; i < 12; i += 4)
        {
            var configuration = configure(shown, requester, board[i]);
            // Adds to the position that is already in the configuration, so the result rests on
            // the steps before. A card that Place has put at z -1.28 comes to -0.94.
            configuration.Transform = configuration.Transform with { position = configuration.Transform.position + new Vector3(0, 0, 0.34f) };
            configuration.tintColor = new Color(0.25f, 0.08f, 0);
        }
    });

    /// <summary>The hands are put away.</summary>
    public void Hide() => toggle(MatchCardLayer.UI, (shown, requester) =>
    {
        foreach (var card in hands)
        {
            configure(shown, requester, card).Show = false;
        }
    });

    /// <summary>The player's front row is dealt anew. Each card flies when the one before has landed.</summary>
    public void Deal() => StartTask(deal());

    /// <summary>From left to right, the player's front row strikes the opponent's.</summary>
    public void Strike() => StartTask(strike());

    /// <summary>The leftmost unit of the opponent's front row dies.</summary>
    public void Kill() => StartTask(kill());

    protected override void OnStarted()
    {
        match = Finder.FindOrThrow<AnimationMatchData>();
        var entities = match.Begin();
        // Players come before cards, since addPlayer makes the piles that the loops below hand to
        // add.
        addPlayer(entities.Player1, -1);
        addPlayer(entities.Player2, 1);
        var known = Finder.FindOrThrow<KnownCards>().All.Values;
        // 59 units are taken from here: 23 for the opponent's side, where the site fills one
        // place, 24 for the player's and 12 for the hands. With fewer, Dequeue throws.
        var units = new Queue<ArchetypeComponent>(known.Where(static card => typeOf(card) == CardTypes.Unit));
        var site = known.First(static card => typeOf(card) == CardTypes.CardTypeA);

        var plans = known.Take(3).Select(static plan => plan.GetAttribute(VantrelAttributes.ArchID).Value!).ToArray();

        // The opponent's side goes first. The player's front row is then inserted ahead of it and
        // pushes it back by six, which gives board its order. So the site, inserted at 2, is found
        // at 8 later.
        foreach (var side in new[] { 1, -1 })
        {
            var piles = side < 0 ? entities.Player1 : entities.Player2;

            for (var i = 0; i < 6; i++)
            {
                board.Insert(
                    i, add(side > 0 && i == 2 ? site : units.Dequeue(), side, piles.Field!, new Vector3((i - 2.5f) * 1.42f, 0, side * 1.28f), upright));
                // The six stand in two groups of three, with x from -4.86 to -2.06 and from 2.06
                // to 4.86. The gap between them is where addPlayer puts the player.
                board.Add(add(units.Dequeue(), side, piles.Field!, new Vector3((i < 3 ? -3.46f : 3.46f) + (((i % 3) - 1) * 1.4f), 0, side * 3), upright));
                // Cards of the deck and the discard pile are kept in cards alone, so nothing that
                // picks from board or hands reaches them. Each lies 0.02 higher than the one
                // before.
                add(units.Dequeue(), side, piles.Deck!, new Vector3(6.56f, i * 0.02f, side * 2.72f), lying, 0.8f).Card.Introduced = false;
                add(units.Dequeue(), side, piles.Discard!, new Vector3(7.42f, i * 0.02f, side * 2.72f), lying, 0.8f);
            }
        }

        for (var i = 0; i < 6; i++)
        {
            // Taking 2.5 off the index centres the row: the player's six cards reach from x -3 to
            // 3, the opponent's from -1.175 to 1.175.
            hands.Add(add(units.Dequeue(), -1, match.Entities!.Player1.Hand!, new Vector3((i - 2.5f) * 1.2f, 2 + (i * 0.01f), -5.2f), upright, 1.14f));
            hands.Add(add(units.Dequeue(), 1, match.Entities.Player2.Hand!, new Vector3((i - 2.5f) * 0.47f, 2.4f + (i * 0.01f), 3.05f), upright, 0.7f));
            hands[^1].Card.Introduced = false;
        }

        // The site has done the first of its plans.
        var built = board[8].Card;
        built.SetAttribute(VantrelAttributes.ReferencedArchetypeIDs, plans[..2]);
        built.SetAttribute(VantrelAttributes.ArchetypesHanger, plans);
        match.Entities!.AddAbility(built, VantrelAttributes.UsedOptions.Factory([0]));
        var relics = known.Where(static card => typeOf(card) == CardTypes.Item).ToArray();

        // Relics get no Placed, so no step here lays them out. The first two go to the player and
        // the third to the opponent; there must be at least three.
        for (var i = 0; i < 3; i++)
        {
            match.Entities!.AddCard(i < 2 ? match.Player1Entity : match.Player2Entity, [.. relics[i]]);
        }

        // No layer is on yet, so this call switches the layout on.
        Place();
    }

    private static CardTypes? typeOf(ArchetypeComponent card) => card.GetAttribute(VantrelAttributes.CardType).Value;

    /// <summary>How a card is shown, as the steps before have left it.</summary>
    private static VantrelMatchConfiguration configure(
        Dictionary<DataComposition, VisibilityConfiguration> shown, DisposableRenderRequester requester, Placed card) =>
        (VantrelMatchConfiguration)requester.getConfig(shown, card.Card!);

    private static void play(Placed card, string sound) => card.Card.GetOne<SoundPack>().PlaySound(sound);

    private EntityComponent createPile() => create(EntityUtil.VantrelPlayAreaClass);

    private EntityComponent create(string kind) => match.Entities!.Add(null, kind);

    /// <param name="piles">Where the player's cards will lie.</param>
    /// <param name="side">-1 for the player, 1 for the opponent.</param>
    private void addPlayer(PlayerEntities piles, int side)
    {
        (piles.Player, piles.Hand, piles.Field, piles.Deck, piles.Discard) = (create(
            EntityUtil.PlayerClass), createPile(), createPile(), createPile(), createPile());
        piles.Player.SetAttribute(VantrelAttributes.CardImage, side < 0 ? "avatar/fire/0-2/the-stoker" : "avatar/shadow/0-5/the-last-guest");
        // With the sides -1 and 1, the player gets 19 health and 2 armor, the opponent 21 and 0.
        piles.Player.SetAttribute(VantrelAttributes.Health, 20 + side);
        piles.Player.SetAttribute(VantrelAttributes.Armor, 1 - side);
        EntityData.AddPlayer(piles.Player);
        cards.Add(new Placed(piles.Player, new GlobalTransform(new Vector3(0, 0.1f, side * 3), Vector3.One, upright)));
    }

    private Placed add(ArchetypeComponent archetype, int side, EntityComponent pile, Vector3 position, Quaternion rotation, float scale = 1)
    {
        var player = VantrelAttributes.ControllingPlayer.Factory((side < 0 ? match.Player1Entity : match.Player2Entity)!.EntityID);
        var card = match.Entities!.AddCard(pile, [.. archetype, player]);
        cards.Add(new Placed(card, new GlobalTransform(position, new Vector3(scale), rotation)));
        // Hands back the very object that cards holds, so a Place changed through board or hands
        // is changed for Place's step too.
        return cards[^1];
    }

    private IEnumerator deal()
    {
        // ToArray keeps the true places before the next loop overwrites them. Read lazily, the
        // second loop would find each card's place to be the deck.
        var row = board.Take(6).Select(static card => (Card: card, card.Place)).ToArray();
        // Where the player's deck lies, a little above its top card at 0.1.
        var deck = new GlobalTransform(new Vector3(6.56f, 0.14f, -2.72f), new Vector3(0.8f), lying);

        foreach (var (card, _) in row)
        {
            (card.Place, card.Card.Introduced) = (deck, false);
        }

        foreach (var (card, place) in row)
        {
            (card.Place, card.Card.Introduced) = (place, true);
            // Each card flies on a copy, whose object is destroyed after landing, so the authored
            // motion stays as it is.
            var motion = way.Copy();
            motion.Initialize(card.Card, deck);
            yield return motion.Play();
            motion.Object.Destroy();
            play(card, SoundPack.ComeIntoPlay);
        }
    }

    private IEnumerator strike()
    {
        // Only sounds are played. The hit follows its attack after 0.25 seconds and the next pair
        // after another 0.5, so the whole row takes 4.5 seconds.
        for (var i = 0; i < 6; i++)
        {
            play(board[i], SoundPack.OnAttack);
            yield return Pause.Seconds(0.25);
            play(board[i + 6], SoundPack.OnHit);
            yield return Pause.Seconds(0.5);
        }
    }

    private IEnumerator kill()
    {
        // The dead leave cards but stay in board, so the indices of all others hold. Each further
        // call finds the next unit to the right, and after the sixth there is none left.
        if (board.Skip(6).Take(6).FirstOrDefault(cards.Contains) is { } card)
        {
            play(card, SoundPack.OnDeath);

            // Its voice begins where it is still seen.
            yield return null;
            cards.Remove(card);
        }
    }

    private void befall(int unit, params string[] statuses) => set(unit, VantrelAttributes.StatusList, isBefallen ? statuses : []);

    /// <summary>More comes from an effect, less from a wound.</summary>
    private void change(int unit, AttributeDefinition<int?> attribute, int by)
    {
        var card = board[unit].Card;
        var old = card.GetAttribute(attribute);
        // Strength 3 with by 2 becomes 5, and the next press makes it 3 again. Health 4 with by -1
        // becomes 3, then 4.
        var value = old.Value + (isBefallen ? by : -by);
        // A gain moves the original value along with the new one; a wound leaves it, so the loss
        // can still be told from the two.
        card.ModifyAttribute(attribute.Factory(value, by > 0 ? value : old.OriginalValue, isBefallen ? Math.Max(by, 0) : 0));
    }

    private void set<T>(int unit, AttributeDefinition<T> attribute, T value) => board[unit].Card.SetAttribute(attribute, value);

    private void toggle(MatchCardLayer layer, Action<Dictionary<DataComposition, VisibilityConfiguration>, DisposableRenderRequester> step)
    {
        // Remove both asks whether the layer is on and hands over its requester, which is disposed
        // so that its step no longer counts.
        if (steps.Remove(layer, out var requester))
        {
            requester.Dispose();
        }
        else
        {
            steps.Add(layer, new ObjectlessRenderRequester(step, (int)layer));
        }
    }

    /// <summary>
    /// A class, since the lists must share one object for each card.
    /// </summary>
    private sealed class Placed(EntityComponent card, GlobalTransform place)
    {
        public EntityComponent Card => card;

        public GlobalTransform Place { get; set; } = place;
    }
}
