/*
 * Carries a crucible from its first relic to its last reward. Begin draws all rivals and offers
 * relics, Choose adds what was picked and clears the offer, SideOf makes the player's side for a
 * match, and GoOn offers packs after a win. These methods return a changed copy of the Run, which
 * the caller has to keep. MoreFor and Ended both rely on isNewVictory, so MoreFor must be asked
 * first: once Ended has written the victory down, it is no longer new.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.conversations;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.rewards;
using vantrel.server.runs.table;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.runs.crucible;

/// <summary>A hero's deck, which grows from match to match.</summary>
internal sealed class Crucible : RunMode
{
    /// <summary>A map from heroes to the difficulties on which the player has beaten everybody with them.</summary>
    private const int wonDifficulties = 400688;

    /// <summary>So many relics or packs are offered at a time.</summary>
    public const int Choices = 3;

    /// <summary>With a pack.</summary>
    private const int power = 2;

    public static readonly Crucible Mode = new();

    /// <summary>How hard the first opponent is.</summary>
    public static readonly IReadOnlyDictionary<string, int> Difficulties = new Dictionary<string, int> { ["Normal"] = 0, ["Hard"] = 3, ["Master"] = 6 };

    public override object Tell(LocalServer server, Account account, Run run) => CrucibleModeStatus.Of(run);

    /// <summary>
    /// The hero must be a bundle with a hero card, and the difficulty a key of Difficulties, or the
    /// lookup throws. CrucibleModeStart checks both before it calls this.
    /// </summary>
    public static Run Begin(Account account, RunBook book, CrucibleBook crucible, CardSet cards, Bundle hero, string difficulty, Random random)
    {
        // Places count from 0, and each rival is given as many packs as its place, so the whole
        // row of opponents is settled before the first match.
        string[] rivals = [.. Enumerable.Range(0, book.Runs[Mode.Name].Opponents).Select(i => rival(i, crucible, cards, hero, random))];
        // A copy, because shuffling works in place and the book's own list must keep its order.
        // Taking from the front of it then offers no entry twice.
        var relics = crucible.Relics.ToArray();
        random.Shuffle(relics);
        return Runs.Make(account, Mode, book, cards, rivals) with
        {
            Step = Difficulties[difficulty],
            Difficulty = difficulty,
            Hero = hero.Hero!.ID,
            DeckName = TextKeys.NameOf(hero.Hero.Number),
            Piles = new Dictionary<string, Guid[]> { [DeckPiles.General] = [.. hero.Cards.Select(static card => card.ID)] },
            Choices = [.. relics.Take(Choices).Select(static relic => new RunChoice(Guid.NewGuid(), [relic.ID]))],
        };
    }

    /// <summary>The player has chosen what joins the deck.</summary>
    public static Run Choose(Run run, RunChoice choice, CardSet cards)
    {
        var all = Printings.Of(cards);

        // Only Begin makes choices without a name, and these are relics of a single card. A relic
        // is kept beside the deck, as it starts in play and isn't drawn.
        if (choice.Name is null)
        {
            return run with { Choices = [], Relic = choice.Cards[0] };
        }

        Printed[] joining = [.. choice.Cards.Select(id => all.Find(id)!)];
        Guid[] deck = run.Piles[DeckPiles.General];
        // Power follows the colors of the new cards. If none of them has a color, the deck so far
        // decides instead.
        var colored = joining.Any(static card => card.Card.Colors.Any()) ? joining : [.. deck.Select(id => all.Find(id)!)];
        return run with
        {
            Choices = [],
            Piles = new Dictionary<string, Guid[]>
            {
                [DeckPiles.General] = [.. deck, .. choice.Cards, .. Pool.PowerFor(colored, power).Select(static stone => stone.Card.ID)],
            },
        };
    }

    /// <summary>As the player meets their next opponent.</summary>
    public static PlayerSetup SideOf(Run run, CardSet cards)
    {
        var all = Printings.Of(cards);
        var deck = run.Piles[DeckPiles.General].Select(id => all.Find(id)!);
        // An empty ID means that no relic has been chosen, and then nothing starts in play.
        return new PlayerSetup([.. deck]) { InPlay = run.Relic == Guid.Empty ? [] : [[all.Find(run.Relic)!]] };
    }

    /// <summary>
    /// After a loss the run stays as it is, so the player can go on to the next match without
    /// choosing. A finished run gets no packs either, since there is no match left for them.
    /// </summary>
    public override Run GoOn(Run run, bool hasWon, LocalServer server) =>
        hasWon && !run.IsOver ? OfferPacks(run, server.Content.Get<CrucibleBook>(), server.Chance) : run;

    public static Run OfferPacks(Run run, CrucibleBook crucible, Random random)
    {
        var packs = crucible.Packs.ToArray();
        random.Shuffle(packs);
        return run with
        {
            Choices = [.. packs.Take(Choices).Select(static pack => new RunChoice(Guid.NewGuid(), [.. pack.Cards.Select(static card => card.ID)], pack.Name))],
        };
    }

    /// <summary>The first win over all with a hero on a difficulty brings a chest of its own.</summary>
    public override IEnumerable<Reward> MoreFor(LocalServer server, Account account, Run run) =>
        isNewVictory(account, run) ? [new VantrelChestReward(server.Content.Get<Economy>().ChestOf("golden").ID)] : [];

    public override void Ended(Session session, Account account, Run run)
    {
        // Another win with the same hero on the same difficulty writes nothing, which also keeps
        // each difficulty in the list just once.
        if (!isNewVictory(account, run))
        {
            return;
        }

        var won = account.Read<Dictionary<Guid, string[]>>(wonDifficulties) ?? [];
        // A hero with "Normal" who now wins on "Hard" has both afterwards, and the entries of
        // other heroes stay.
        won[run.Hero] = [.. won.GetValueOrDefault(run.Hero, []), run.Difficulty];
        GameAttribute[] changes = [new(wonDifficulties, won)];
        account.Write(changes);
        session.SendOnceStored(new AccountPropertiesUpdated(account.ID, changes));
    }

    /// <summary>
    /// Comparing with true covers three cases at once: nothing stored yet, no entry for this hero,
    /// and an entry without this difficulty all count as new.
    /// </summary>
    private static bool isNewVictory(Account account, Run run) =>
        run.IsWon && account.Read<Dictionary<Guid, string[]>>(wonDifficulties)?.GetValueOrDefault(run.Hero)?.Contains(run.Difficulty) != true;

    /// <summary>Another hero, who has come as far as the player will have.</summary>
    private static string rival(int place, CrucibleBook crucible, CardSet cards, Bundle player, Random random)
    {
        var all = Printings.Of(cards);
        var hero = random.GetItems([.. crucible.Heroes.Where(one => one != player)], 1)[0];
        // Prefers packs that share a color with the hero. If there are none, all packs are used
        // below. Packs are drawn with repetition, so a rival can have the same one twice.
        var packs = crucible.Packs.Where(pack => pack.Cards.Any(card => card.Colors.Intersect(hero.Hero!.Colors).Any())).ToArray();
        var deck = hero.Cards.Concat(random.GetItems(packs.Length > 0 ? packs : [.. crucible.Packs], place)
            .SelectMany(static pack => pack.Cards)).Select(card => all[card.Number]).ToArray();
        var relic = all[random.GetItems(crucible.Relics.ToArray(), 1)[0].Number];
        // Power grows as it does for the player, by 2 with each pack: the rival at place 3 has
        // three packs and power for 6, and the one at place 0 has only the hero's cards and a
        // relic. The setup is kept as text, which is how a run holds its rivals.
        return $"{new PlayerSetup([.. deck, .. place > 0 ? Pool.PowerFor(deck, power * place) : []]) { InPlay = [[relic]] }}";
    }
}
