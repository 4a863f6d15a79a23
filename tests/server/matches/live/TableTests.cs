/*
 * Drives a Table directly, without a server, and checks what becomes of declarations, open
 * questions and hidden cards. begin sets up a position from a record: it makes a Mirror, a list of
 * letters and a Seat for both players, and starts the table. What the table tells a seat is
 * written as JSON, kept in letters and heard by that seat's mirror, and the tests compare this
 * with table.Match. The constructor begins a default position, and a test that needs another calls
 * begin again, which replaces clients, letters, seats and table. Time stands still until a test
 * moves it.
 */
using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.wire;
using vrk.testing;

namespace vantrel.server.tests.matches.live;

/// <summary>What players have begun to declare when their time is up. Ann has two units that can attack, Ben one that can block.</summary>
public sealed class TableTests
{
    /// <summary>
    /// Index 0 is Ann and 1 is Ben, here as in letters and seats.
    /// </summary>
    private Mirror[] clients = [];
    /// <summary>
    /// What the two have been told, as JSON text. The test of hidden cards empties it as it goes.
    /// </summary>
    private List<string>[] letters = [];
    private readonly StoppedClock time = new();
    private Table table = null!;
    private Seat[] seats = [];
    /// <summary>
    /// Not readonly, because it is passed by reference to Chance.Answer. The fixed seed makes the
    /// games the same in each run.
    /// </summary>
    private Dice dice = new(1);
    /// <summary>
    /// The seats ask for this through a function, so a test can change it after begin.
    /// </summary>
    private bool letsTurnsEnd;

    /// <summary>
    /// xUnit makes a new object for each test case, so they start from this position and don't
    /// disturb one another.
    /// </summary>
    public TableTests() => begin("1 30x1.1;play=1.10,1.10 30x1.4;play=1.43 1.begins");

    [Fact]
    public void DeclaredAttackers_AreTakenBack()
    {
        declare(0, clients[0].Find("card.1.10.name"), clients[0].Find("Ben"));
        Assert.Single(clients[1].Attacks);

        timeIsUp(0);

        // Ann's client has shown it by itself, so it has to hear it too.
        Assert.All(clients, client => Assert.Contains("ClearAttackEffect", client.Told));
        Assert.Empty(clients[1].Attacks);
        // Ann's turn has ended without the attack, and it is Ben's now.
        Assert.Equal(1, table.Match.Active);
    }

    [Fact]
    public void DeclaredBlocks_Stand()
    {
        // Takes whatever is offered to Ann, so both of her units attack.
        table.Take(0, 1, (offer, _) => new([.. offer.Decision.Options.Select(option => new Move(option.Act, option.Source))]), namesOneFighter: false);
        declare(1, clients[1].Find("card.1.43.name"), clients[1].Find("card.1.10.name"));
        Assert.Contains("DefendEffect", clients[0].Told);

        // Unlike an attack, a declared block is kept when the time runs out. With it, Ben has 25 -
        // 3 = 22 left. Without it, he would have 19.
        timeIsUp(1);

        // One of two attackers with strength 3 comes through.
        Assert.Equal(22, table.Match.Players[1].Health);
        Assert.Contains("DefendEffect", clients[1].Told);
    }

    /// <summary>They have all the time of their turn for it, and no more, however often they go back.</summary>
    [Fact]
    public void WhomAllAttack_IsAskedWithinTheTurn()
    {
        begin("1 30x1.1;play=1.10,1.10 30x1.4;play=2.4 1.begins");
        var (attacker, enemy) = (clients[0].Find("card.1.10.name"), clients[0].Find("Ben"));

        // The turn has 90 seconds and each round uses 20 of them, so 70, 50, 30 and 10 are left.
        // If the question had the 30 seconds of AnswerTime instead, 20 would be left in the first
        // round.
        for (var seconds = 70; seconds >= 10; seconds -= 20)
        {
            declare(0, attacker, enemy);
            time.Moved += TimeSpan.FromSeconds(10);
            // This doesn't attack yet, but leads to the question whom to attack, from which the
            // Pass below goes back.
            attackWithAll();
            Assert.Equal(Question.AttackTarget, table.Match.DecisionOf(0)!.Question);
            time.Moved += TimeSpan.FromSeconds(10);
            Assert.Equal(TimeSpan.FromSeconds(seconds), seats[0].Clock!.Deadline!.EndsAt - time.GetUtcNow());

            // Ann has thought of something better. Ben sees that it is still open.
            table.Decide(0, Answer.Pass);
            // Back at the main question, the one attack declared before is still shown to Ben.
            Assert.Equal((Question.Main, 1), (table.Match.DecisionOf(0)!.Question, clients[1].Attacks.Count));
            Assert.Equal("MultipleSelectionWithTargetsRequired", clients[0].Offer!.Value.Name);
        }

        timeIsUp(0);
        Assert.Empty(clients[1].Attacks);
        Assert.Equal(1, table.Match.Active);
    }

    [Fact]
    public void WhoseTimeIsUp_DoesNotHurtThemselves()
    {
        begin("1 30x1.1;hand=1.11;power=1.1;play=1.52,1.10,1.19,1.43 30x1.1 1.begins");
        // The move already names Ben, seat 1, as its target. What is open afterwards is a further
        // choice of targets, which Ann doesn't make before her time is up.
        table.Decide(0, new(new Move(Act.Play, table.Match.DecisionOf(0)!.Options[0].Source, Entity.Player(1))));
        Assert.Equal(Question.Targets, table.Match.DecisionOf(0)!.Question);
        timeIsUp(0);
        Assert.Equal(22, table.Match.Players[1].Health);
    }

    /// <summary>Clients pass by themselves where nothing is worth doing, also while nobody looks.</summary>
    [Fact]
    public void WhoeverHasLetASpellPass_CanSeeItOnceMore()
    {
        begin("1 30x1.1;hand=1.11;power=2x1.1 30x1.1;hand=1.11;power=2x1.1 1.begins");

        // Whoever is asked passes, until the third round, where Ann is asked and has a spell to
        // play.
        while (table.Match.Round < 3)
        {
            table.Decide((table.Match.DecisionOf(0) ?? table.Match.DecisionOf(1))!.Seat, Answer.Pass);
        }

        var spell = table.Match.DecisionOf(0)!.Options.First(option => table.Match.CardOf(option.Source).IsSpell);
        table.Decide(0, new(new Move(Act.Play, spell.Source, Entity.Player(1))));
        table.Decide(1, Answer.Pass);
        // Ben has already passed on the spell. The replay goes to the mirror's Past, apart from
        // what he heard the first time.
        table.Replay(1);
        Assert.Contains("VantrelPushStackDisplay", clients[1].Past!.Told);
    }

    /// <summary>Clients pass by themselves at the end of a turn, but then something would be lost by it.</summary>
    [Fact]
    public void SpellsThatComeAsATurnEnds_CanBeAnswered()
    {
        begin("1 30x1.1;hand=1.11;power=2x1.1 30x1.1;hand=1.11;power=2x1.1 1.begins");
        table.Decide(0, Answer.Pass);
        // Set after Ann's own pass and before Ben's spell, so that it is in force when she is
        // asked for an answer to it.
        letsTurnsEnd = true;
        table.Decide(1, new(new Move(Act.Play, table.Match.DecisionOf(1)!.Options[0].Source, Entity.Player(0))));
        Assert.Equal("Optimal", (string?)clients[0].Offer!.Value.Value["TargetPreferences"]![0]![1]);
    }

    /// <summary>Whoever reads all that their client hears learns of no card of the enemy's before it has lain where everybody sees it.</summary>
    [Fact]
    public void HiddenCards_AreNeverNamed()
    {
        // Spaces separate the parts of a record, so a deck's name must have none in it.
        var decks = CardSet.Shipped.Decks.Select(static deck => deck.Name.Replace(' ', '-')).ToArray();

        for (var seed = 1; seed < 2 * decks.Length; seed++)
        {
            // Pairs the decks in changing ways: with 10 of them, seed 4 would give the decks 4 and
            // 13 % 10 = 3.
            begin($"{seed} {decks[seed % decks.Length]} {decks[(3 * seed + 1) % decks.Length]}");
            var match = table.Match;
            HashSet<string>[] own = [.. match.Players.Select(player => player.Deck.Concat(player.Hand).Select(nameOf).ToHashSet())];
            // Names that both have are left out, since players may hear those of their own cards.
            HashSet<string>[] hidden = [[.. own[0].Except(own[1])], [.. own[1].Except(own[0])]];

            while (match.Result is null)
            {
                // Cards in play and spells on the stack lie open to both.
                Entity[] open = [.. match.InPlay.Select(static card => card.Entity), .. Spells.On(match.Stack).Select(static spell => spell.Card)];

                foreach (var player in match.Players)
                {
                    var (secrets, heard) = (hidden[player.Seat], string.Concat(letters[1 - player.Seat]));
                    // Names come off before the check, because the newest letters may rightly tell
                    // of a card that has just been played. They stay off even if the card goes
                    // back to a hand, as the enemy has seen it.
                    secrets.ExceptWith([.. open.Concat(player.Void).Concat(player.PowerCards).Select(nameOf)]);
                    Assert.DoesNotContain(secrets, secret => heard.Contains($"\"{secret}\"", StringComparison.Ordinal));
                    // Letters needn't be searched twice: secrets only shrinks, so what is in it
                    // later was already looked for in them.
                    letters[1 - player.Seat].Clear();
                }

                // While there is no result, one of the two must have a decision, or the test fails
                // here.
                var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
                table.Decide(decision.Seat, Chance.Answer(decision, ref dice));
            }

            string nameOf(Entity card) => $"card.{match.CardOf(card).Card.Number}.name";
        }
    }

    /// <summary>
    /// Clients and letters are made before the table begins, since from then on the seats write
    /// into them.
    /// </summary>
    private void begin(string record)
    {
        var game = new Game(Guid.NewGuid(), [new(Guid.NewGuid(), "Ann", "0001"), new(Guid.NewGuid(), "Ben", "0002")]);
        var settings = new LocalServerSettings { Time = time, TurnTime = TimeSpan.FromSeconds(90), AnswerTime = TimeSpan.FromSeconds(30) };
        (clients, letters) = ([new(), new()], [[], []]);
        seats = [.. clients.Select((client, seat) =>
            new Seat(seat, game, message =>
            {
                // The mirror hears what has been through JSON, as a client would, and not the
                // message object itself.
                var written = JsonNode.Parse(Json.Write(message))!.AsObject();
                letters[seat].Add(written.ToJsonString());
                client.Hear(message.GetType().Name, written);
            })
            {
                Clock = new Clock(Guid.NewGuid(), settings),
                LetsTurnsEnd = () => letsTurnsEnd,
            })];
        table = new Table(game, MatchRecord.Parse(record, CardSet.Shipped), seats) { Settings = settings };
        table.Begin();
    }

    private void attackWithAll() => table.Decide(0, new(
        [.. table.Match.DecisionOf(0)!.Options.Where(static option => option.Act == Act.Attack).Select(static option => new Move(Act.Attack, option.Source))]));

    private void declare(int seat, string fighter, string opponent) => table.Declare(seat, Guid.Parse(fighter), Guid.Parse(opponent));

    /// <summary>
    /// Doesn't move the clock, but lets the table decide at once in the player's place. The seat
    /// must have an open decision.
    /// </summary>
    private void timeIsUp(int seat) => table.DecideFor(seat, table.Match.DecisionOf(seat)!);
}
