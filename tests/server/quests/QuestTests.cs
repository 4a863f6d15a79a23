/*
 * Checks how quests, the weekly card, nights and chests for wins come to an account. The
 * constructor makes ann on a local server and gives her the first quests, which several tests
 * count on. Many tests take her log, change what is held, keep it again, let days pass and call
 * Give, then read a fresh log. Others use a signed-in client and read the messages that come back,
 * or hand a made-up match straight to the code that follows a match. Tests that need other content
 * or their own clock start a second server.
 */
using System.Text.Json.Nodes;
using vantrel.server.accounts;
using vantrel.server.campaigns.nights;
using vantrel.server.cards;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.economy.packs;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;
using vantrel.server.quests;
using vantrel.server.texts;
using vantrel.server.wire;
using vrk.testing;
using CardDefinition = vantrel.server.cards.definitions.CardDefinition;
using Ending = vantrel.server.matches.happenings.Ending;
using MatchEnded = vantrel.server.matches.happenings.MatchEnded;

namespace vantrel.server.tests.quests;

public sealed class QuestTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start(new() { Time = OrdinaryDay.Clock });
    private readonly Account ann;

    public QuestTests()
    {
        server.MakeAccount("ann", "secret", "returning-player");
        ann = server.Accounts.Find("ann")!;
        // After this ann holds three quests: one test takes up to three out by index, and the
        // exchange test compares the last two.
        server.Quests.Give(ann, session: null);
    }

    /// <summary>
    /// Read anew at each use. A test that changes a log holds on to one object and hands it to
    /// Quests.Keep, since Give works from what the account has.
    /// </summary>
    private QuestLog Log => Quests.LogOf(ann);

    public void Dispose() => server.Dispose();

    [Fact]
    public void NoneComes_ForWhatIsClosed()
    {
        var quests = server.Content.Get<Goals>().Quests;
        server.SwitchFeature("gauntletfeature", open: false);

        // Enough for each of them to come by chance.
        for (var i = 0; i < 200; i++)
        {
            var log = Log;
            log.Held.Clear();
            Quests.Keep(ann, log);
            // Three days are enough to fill an emptied log, so each round looks at up to three new
            // quests.
            server.PassDays("ann", 3);
            server.Quests.Give(ann, session: null);
            Assert.DoesNotContain(Log.Held.Keys, id => quests.Single(quest => quest.ID == id).Place == Place.Gauntlet);
        }
    }

    [Theory]
    [InlineData(1, 0, 3)]
    [InlineData(1, 3, 1)]
    [InlineData(2, 3, 2)]
    [InlineData(3, 3, 3)]
    [InlineData(10, 2, 3)]
    public void OneComesEachDay_UpToThree(int days, int done, int held)
    {
        // Three are held at first. Those done go, one comes for each day, and three is the limit:
        // 3 - 3 + 2 = 2 in the third case, while 3 - 2 + 10 is cut to 3 in the last. The second
        // Give on the same day must add nothing.
        var log = Log;

        for (var i = 0; i < done; i++)
        {
            log.Held.RemoveAt(0);
        }

        Quests.Keep(ann, log);
        server.PassDays("ann", days);
        server.Quests.Give(ann, session: null);
        server.Quests.Give(ann, session: null);
        Assert.Equal(held, Log.Held.Count);
        Assert.False(server.Quests.NextOf(ann).IsDue);
    }

    /// <summary>Whoever changes what a quest asks for changes what players read of it, in every language.</summary>
    [Fact]
    public void Numbers_StandInTheQuestsAlone()
    {
        var texts = server.Content.Get<Texts>();
        // Taken from the folders, so a language that is added is checked without a change here.
        string[] languages = [.. Directory.GetDirectories(Path.Combine(Repository.Content, "texts")).Select(static folder => Path.GetFileName(folder))];

        foreach (var (goal, name) in server.Content.Get<Goals>().Quests.Select(static goal => (goal, goal.AsAchievement.Name)))
        {
            Assert.Equal(goal.Needed, name.TextVars!.NumberMap!["[number]"]);
            // A quest that needs 1 has a text without digits. For others the text must hold the
            // placeholder and no digit: "Win [number] matches" would pass, "Win 3 matches" would
            // not.
            Assert.All(languages, language => Assert.Matches(goal.Needed == 1 ? @"^\D+$" : @"^\D*\[number[:\]]\D*$", texts.In(language)["quests"][name.ID]));
        }
    }

    /// <summary>Nobody is greeted by five wins that they have to manage this evening.</summary>
    [Fact]
    public void CardOfTheWeek_LeavesNewPlayersADayAtLeast()
    {
        var clock = new StoppedClock();
        using var game = LocalServer.Start(new LocalServerSettings { Time = clock });

        // The clock moves only at the end of each round. Seven days in a row meet each weekday
        // once, and a fresh account must have between one and eight days left on each of them.
        for (var day = 0; day < 7; day++)
        {
            game.MakeAccount($"ann{day}", "secret", "new-player");
            var card = CardOfTheWeek.ProgressOf(game, game.Accounts.Find($"ann{day}")!);
            Assert.InRange(DateTimeOffset.FromUnixTimeMilliseconds(card.ExpiresAt) - clock.GetUtcNow(), TimeSpan.FromDays(1), TimeSpan.FromDays(8));
            clock.Moved += TimeSpan.FromDays(1);
        }
    }

    /// <summary>Clients ask for the next card just then.</summary>
    [Fact]
    public async Task WinWithWhichAWeekBegins_Counts()
    {
        var week = CardOfTheWeek.WeekOf(server.Calendar.DayOf(ann), Calendar.DayOf(Calendar.FirstDayOf(ann)));

        for (var i = 0; i < 20; i++)
        {
            // Puts the count back into the week before, so that ProgressOf finds a week that is
            // over while the win of the new one is being written. If it wrote an empty count over
            // that win, Earned would be 0. Twenty rounds give the two calls more chances to meet.
            CardOfTheWeek.SetWins(ann, week - 1, 0);
            var asked = Task.Run(() => CardOfTheWeek.ProgressOf(server, ann));
            // Waits until the task has left the queue, for otherwise SetWins could be done before
            // ProgressOf even begins.
            SpinWait.SpinUntil(() => asked.Status != TaskStatus.WaitingToRun);
            CardOfTheWeek.SetWins(ann, week, 1);
            await asked;
            Assert.Equal(1, CardOfTheWeek.ProgressOf(server, ann).Earned);
        }
    }

    /// <summary>A fifth copy would be of no use. What was promised stays so for the week.</summary>
    [Fact]
    public void CardOfTheWeek_BringsWhatThePlayerLacks()
    {
        server.MakeAccount("ben", "secret", "returning-player");
        var (common, ben) = (CardOfTheWeek.ProgressOf(server, ann).ArchetypeID, server.Accounts.Find("ben")!);
        // Ben gets these four copies before his card is asked for the first time, because that
        // first answer holds for the week.
        server.Ledger.Enter(ben, "cards", "Cards", [new Copies(common, 4, IsTradable: true)]);
        var own = CardOfTheWeek.ProgressOf(server, ben).ArchetypeID;
        Assert.NotEqual(common, own);

        server.Ledger.Enter(ben, "more cards", "Cards", [new Copies(own, 4, IsTradable: true)]);
        Assert.Equal(own, CardOfTheWeek.ProgressOf(server, ben).ArchetypeID);

        var game = new Game(Guid.NewGuid(), [new Participant(ben.ID, "ben", "")]);
        // Deeds and Setup stay null because this path does not need them; a follower that begins
        // to use them fails here with a null reference.
        var played = new Played(server, game, ben, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null! };
        var told = new VantrelGameCompleted(game.ID, [], "", 0);

        for (var wins = 0; wins < CardOfTheWeek.WinsNeeded; wins++)
        {
            // A new object each time, so the number of wins has to come from the account and not
            // from the follower.
            new CardOfTheWeek().Follow(played, told);
        }

        // The prize is the premium version, and once the last win is in, the progress shows its ID
        // in place of the plain one.
        var won = CardDefinition.PremiumIDOf(server.Cards.Set.Cards.Single(card => card.ID == own));
        Assert.Equal(won, ((WeeklyCardProgress)told.WeeklyCardProgress!).ArchetypeID);
        Assert.Equal(won, CardOfTheWeek.ProgressOf(server, ben).ArchetypeID);
        Assert.Equal(1, Ledger.CopiesOf(ben).Single(copies => copies.Archetype == won).Amount);
    }

    /// <summary>Whoever has left the game open asks for quests in the morning, and for nothing else.</summary>
    [Fact]
    public async Task WithTheDay_AnotherNightAndCardOfTheWeekAreTold()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var (nights, week) = (server.Content.Get<Chapters>().Current.Nights, CardOfTheWeek.ProgressOf(server, ann));
        _ = Nights.TellOf(ann, server);
        Nights.Pass(ann, nights[0]);
        // Seven days lead into another week of the card, and the second night is open by then.
        server.PassDays("ann", 7);
        await client.Send("GetDailyQuests");

        Assert.Contains($"{nights[1].ID}", (await client.HearOf("CurrentChapterBattleStatus"))["node"]!.ToJsonString());
        Assert.NotEqual($"{week.ArchetypeID}", (string?)(await client.HearOf("WeeklyCardProgress"))["archetypeID"]);
    }

    /// <summary>A cup can call them away from the board before they ask for it.</summary>
    [Fact]
    public async Task WhoeverWinsANight_HearsWhichOneIsNext()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var nights = server.Content.Get<Chapters>().Current.Nights;
        _ = Nights.TellOf(ann, server);
        server.PassDays("ann", 7);
        var game = new Game(Guid.NewGuid(), [new Participant(ann.ID, "ann", "")])
        {
            For = new Purpose { Options = new Dictionary<string, string> { ["ChapterBattleNodeID"] = $"{nights[0].ID}" } },
        };
        var played = new Played(server, game, ann, new MatchEnded(0, Ending.Resigned)) { Deeds = null!, Setup = null! };
        new WinsAtNight().Follow(played, new VantrelGameCompleted(game.ID, [], "", 0));
        // Follow leaves part of its work in Afterwards, so the test has to run it before the
        // client can hear of the next night.
        played.Afterwards.ForEach(static deed => deed());
        Assert.Contains($"{nights[1].ID}", (await client.HearOf("CurrentChapterBattleStatus"))["node"]!.ToJsonString());
    }

    [Fact]
    public async Task AnExchange_IsMadeOnceADay()
    {
        using var client = await RawClient.SignIn(server, "ann");
        Guid[] before = [.. Log.Held.Keys];

        // Both are on their way at once.
        await client.Send("RerollQuest", new JsonObject { ["questID"] = before[0] });
        await client.Send("RerollQuest", new JsonObject { ["questID"] = before[1] });
        Assert.Equal(0, (int)(await client.Expect("AchievementProgress"))["activations"]!);
        await client.Expect("AccountPropertiesUpdated");
        await client.Expect("QuestRerolled");
        Assert.Equal("quest.exchange.tomorrow", (string?)(await client.Expect("QuestRerollError"))["reason"]!["id"]);
        // The other two move up and the new quest goes to the end: of a, b and c the log keeps b
        // and c, then the new one. The refused exchange of b has left it where it was.
        Assert.Equal(before[1..], Log.Held.Keys.Take(2));
        Assert.DoesNotContain(before[0], Log.Held.Keys);
    }

    /// <summary>Another quest would bring some gold for it.</summary>
    [Fact]
    public async Task WhoeverExchangesAQuestForADeck_PlaysForAnotherDeck()
    {
        var quests = server.Content.Get<Goals>().Quests.Where(static quest => quest.Deck is not null).ToArray();
        var log = Log;
        log.Held.Clear();
        // Four stands for progress already made, which must pass to the quest for the next deck.
        log.Held[quests[0].ID] = 4;
        Quests.Keep(ann, log);
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("RerollQuest", new JsonObject { ["questID"] = quests[0].ID });
        await client.HearOf("QuestRerolled");
        Assert.Equal([(quests[1].ID, 4)], Log.Held.Select(static one => (one.Key, one.Value)));
    }

    /// <summary>Nobody is thrown out because there are fewer quests than they could have.</summary>
    [Fact]
    public async Task WhereThereIsOnlyOneQuest_NoOtherComes()
    {
        using var content = new ContentCopy();
        content.Write("quests.txt", "quest first-match\ncount matches 1\nreward gold 500");
        using var poor = LocalServer.Start(content.Settings);
        poor.MakeAccount("ben", "secret", "returning-player");
        var ben = poor.Accounts.Find("ben")!;
        Quests.Keep(ben, new QuestLog { Day = 0, DeckDay = 50_000 });
        // Three days would bring three quests if the content had them; Give has to stop at one
        // without a complaint.
        poor.PassDays("ben", 3);
        poor.Quests.Give(ben, session: null);
        var only = Assert.Single(Quests.LogOf(ben).Held).Key;

        using var client = await RawClient.SignIn(poor, "ben");
        await client.Send("RerollQuest", new JsonObject { ["questID"] = only });
        Assert.Equal("quest.exchange.gone", (string?)(await client.Expect("QuestRerollError"))["reason"]!["id"]);
        Assert.Empty(poor.Complaints);
    }

    /// <summary>Everybody begins with one relic, and would play it for weeks.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(3, 1)]
    public void QuestForCards_ComesOnlyToWhoeverOwnsSoMany(int more, int held)
    {
        using var content = new ContentCopy();
        content.Write("quests.txt", "quest relics\ncount cards relics 4\nreward gold 500");
        using var game = LocalServer.Start(content.Settings);
        game.MakeAccount("ben", "secret", "new-player");
        var ben = game.Accounts.Find("ben")!;
        var relic = game.Cards.Set.Cards.First(static card => card.Kind == CardKind.Relic);
        // A new player has one relic. Two more make 3, short of the 4 that the quest asks for, and
        // three more make 4. Premium copies count as well.
        game.Ledger.Enter(ben, "relics", "Relics", [new Copies(CardDefinition.PremiumIDOf(relic), more, IsTradable: true)]);
        Quests.Keep(ben, new QuestLog { Day = 0, DeckDay = 50_000 });
        game.Quests.Give(ben, session: null);
        Assert.Equal(held, Quests.LogOf(ben).Held.Count);
    }

    /// <summary>
    /// All three deeds are wins, so only the kind of run decides. Single also demands that the
    /// content has exactly one gauntlet quest.
    /// </summary>
    [Theory]
    [InlineData("Survival", 1)]
    [InlineData("Forge", 0)]
    [InlineData("Versus", 0)]
    public void QuestForAKindOfRun_CountsOnlyItsMatches(string feature, int wins) =>
        Assert.Equal(wins, server.Content.Get<Goals>().Quests.Single(static goal => goal.Place == Place.Gauntlet).Count(new Deeds(feature, HasWon: true)));

    /// <summary>Every seventh day one brings a deck that the player lacks, and clients know each of them beforehand.</summary>
    [Fact]
    public void Decks_ComeOnceAWeek()
    {
        var decks = 0;

        for (var day = 0; day < 28; day++)
        {
            var log = Log;
            // Emptied each day, so that exactly one quest comes and can be looked at. Only Held is
            // cleared; the rest of the log, such as DeckDay, goes on from day to day. The 28 days
            // must bring 28 / 7 = 4 decks.
            log.Held.Clear();
            Quests.Keep(ann, log);
            server.PassDays("ann", 1);
            server.Quests.Give(ann, session: null);
            decks += server.Content.Get<Goals>().Find(Assert.Single(Log.Held.Keys))!.Deck is null ? 0 : 1;
        }

        Assert.Equal(4, decks);
    }

    /// <summary>Any other quest would bring more.</summary>
    [Fact]
    public void DeckOfWhichThePlayerLacksOneCard_IsNoPrize()
    {
        var decks = server.Content.Get<Goals>().Quests.Where(static quest => quest.Deck is not null).ToArray();
        Assert.Equal(decks[0].ID, server.Quests.NextDeckOf(ann, Log)[^1].Value);
        // Sorted by falling rarity, so the pile left out is one of the lowest rarity. The deck is
        // then all but complete and must be passed over for the next.
        var lacking = Needs.Of(ann, server.Cards).LackingFor(decks[0].Deck!).OrderByDescending(static pile => pile.Card.Rarity).SkipLast(1);
        server.Ledger.Enter(ann, "cards", "Bought", [.. lacking.Select(static pile => new Copies(pile.Card.ID, pile.Count, IsTradable: true))]);
        Assert.Equal(decks[1].ID, server.Quests.NextDeckOf(ann, Log)[^1].Value);
    }

    /// <summary>Nobody plays for a deck that they have bought since: the quest goes on for the next one.</summary>
    [Fact]
    public async Task WhoeverBuysTheDeckOfAQuest_PlaysForAnother()
    {
        var quests = server.Content.Get<Goals>().Quests.Where(static quest => quest.Deck is not null).ToArray();
        var log = Log;
        log.Held.Clear();
        log.Held[quests[0].ID] = 4;
        Quests.Keep(ann, log);
        server.Give("ann", "gold", 10_000);
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetAvailableProducts");
        await client.Send(
            "PurchaseAndOpenProducts", new JsonObject { ["purchaseType"] = "VantrelBux", ["productIDs"] = new JsonArray(quests[0].Deck!.ProductID) });
        // Both messages are awaited first, since the log is read straight from the account and the
        // purchase has to be through by then.
        await client.HearOf("ProductsOpened");
        await client.HearOf("AccountPropertiesUpdated");
        // The progress of 4 goes on with the second deck, and so the deck set aside for the next
        // quest moves on to the third.
        Assert.Equal([(quests[1].ID, 4)], Log.Held.Select(static one => (one.Key, one.Value)));
        Assert.Equal(quests[2].Deck!.ID, quests.Single(quest => quest.ID == ann.Read<Guid>(GoalAttributes.NextDeckQuest)).Deck!.ID);
    }

    [Fact]
    public async Task FirstWinOfEachDay_BringsASilverChest()
    {
        using var player = await Playing.Join(server, "ann", 1, situation: null);
        var (silver, bronze) = (server.Content.Get<Economy>().ChestOf("silver").ID, server.Content.Get<Economy>().ChestOf("bronze").ID);
        var before = (count(silver), count(bronze));

        // The numbers are days that pass before each win. The first win today brings silver, the
        // second bronze, and the one on the next day silver again: two silver and one bronze.
        foreach (var days in new[] { 0, 0, 1 })
        {
            server.PassDays("ann", days);
            await player.Queue("Kindling");
            await player.HearOf("MatchFound");
            await player.Win();
        }

        Assert.Equal((before.Item1 + 2, before.Item2 + 1), (count(silver), count(bronze)));

        int count(Guid chest) => Ledger.CopiesOf(ann).Where(copies => copies.Archetype == chest).Sum(static copies => copies.Amount);
    }
}
