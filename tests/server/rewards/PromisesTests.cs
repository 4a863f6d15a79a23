/*
 * Compares the prizes that are announced with what an account really gains. Runs are written as
 * finished and then ended, seasons are set in the past and then asked for, and both go through
 * gains, which takes the difference in the ledger around an action. The portrait test compares the
 * prizes in the content with each other and with what ann owns. Modes, leagues and prizes are
 * taken from the server, so changes there are checked without new cases here.
 */
using vantrel.server.accounts;
using vantrel.server.achievements;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.leagues;
using vantrel.server.quests;
using vantrel.server.rewards;
using vantrel.server.runs;
using vantrel.server.runs.crucible;
using vantrel.server.wire;
using vrk.testing;

namespace vantrel.server.tests.rewards;

/// <summary>What players read of before they get it is what they have afterwards: all that the game ships.</summary>
public sealed class PromisesTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly Account ann;

    public PromisesTests()
    {
        server.MakeAccount("ann", "secret", "empty-purse");
        ann = server.Accounts.Find("ann")!;
        // Reached beforehand, so that prizes for collecting cards do not mix with what a test
        // counts.
        server.Achievements.Reach(ann, Reached.Cards, int.MaxValue);
    }

    private CardSet cards => server.Cards.Set;

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task RunsBring_WhatTheirLinesShow()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var economy = server.Content.Get<Economy>();
        var rarest = cards.Cards.First(static card => card.Rarity == Rarity.Legendary).ID;
        // All commons and one legendary, so the rarest card of the deck is known.
        Guid[] deck = [.. cards.Cards.Where(static card => card.Rarity == Rarity.Common).Select(static card => card.ID), rarest];

        // Each mode is tried with 0 and with 5 stars, since beating everybody in the crucible
        // brings an extra golden chest only at 0.
        foreach (var (mode, stars) in RunMode.All.SelectMany(static mode => new[] { 0, 5 }.Select(stars => (mode, stars))))
        {
            var rules = server.Runs.RulesOf(mode);

            for (var wins = 0; wins <= rules.Opponents; wins++)
            {
                if (mode.Stars is { } attribute)
                {
                    ann.Write(new GameAttribute(attribute, stars));
                }

                // The run is written with its wins already in, and End pays it out. Each number of
                // wins, from none to all opponents, needs a fresh one.
                Runs.Keep(ann, mode, Runs.Make(ann, mode, server.Runs.Book, server.Cards.Set) with
                {
                    Wins = wins, Difficulty = "Normal", Piles = new Dictionary<string, Guid[]> { [DeckPiles.General] = deck },
                });
                Reward[] others = mode is PickMode picked ? picked.Announce(rules, wins, cards) : [];
                var told = RunPrizes.Of(ann, mode, rules)[wins];
                // Only "Gold" has a chest of another name, "golden"; for the others lower case is
                // enough.
                Guid[] chests = [.. told.Select(name => economy.ChestOf(name == "Gold" ? "golden" : name.ToLowerInvariant()).ID)];
                var got = gains(() => server.Runs.End(server.Registry.Of(ann)!, ann, mode, static rewards => new VantrelGenericRewards("", "", rewards)));

                // Clients have words for the rarest card of a deck, and whoever beats everybody with a hero for the first time is surprised.
                Guid[] more = others.Any(static one => one is BinReward) ? [rarest]
                    : mode is Crucible && wins == rules.Opponents && stars == 0 ? [economy.ChestOf("golden").ID]
                    : [];
                Assert.Equal(list([.. chests, .. others.OfType<ArchetypeReward>().SelectMany(static one => one.Rewards), .. more]), list(got));
            }
        }
    }

    [Fact]
    public void SeasonsBring_WhatTheirLeaguesShow()
    {
        var pack = cards.Packs[^1];
        // Fails when a pack is added and the prizes still show the picture of another one.
        Assert.Contains($"\"{Pictures.Of(pack)}\"", File.ReadAllText(Path.Combine(Repository.Content, "leagues", "Prizes.xml")), StringComparison.Ordinal);

        // Each season pays once.
        foreach (var (i, league) in server.Leagues.Ladder.Leagues.Index())
        {
            foreach (var ladder in Leagues.Played)
            {
                // Each league gets a season of its own, from ten back onwards, because a season
                // that has paid pays nothing more. That leaves room for ten leagues before the
                // current season.
                var season = server.Leagues.SeasonOf(ann) - 10 + i;
                Leagues.Set(ann, ladder, new Standing { Season = season, Score = league.From, IsPlaced = ladder == Leagues.Played[0] });
            }

            var got = gains(() => server.Leagues.StandingsOf(ann));
            // Takes the packs out and counts them in one step. It has to come first: what is left
            // must be premium cards only, or Single below throws.
            Assert.Equal(league.Packs, got.RemoveAll(one => one == pack.ID));
            Assert.Equal(league.Cards.Order(), got.Select(id => cards.Cards.Single(card => CardDefinition.PremiumIDOf(card) == id).Rarity).Order());
        }
    }

    /// <summary>Nobody plays for what they have already.</summary>
    [Fact]
    public void PortraitsAreWon_Once()
    {
        var campaigns = server.Content.Get<Campaigns>().All;
        Guid[] won =
        [
            .. server.Content.Get<Feats>().All.Select(static feat => feat.Prize)
                .Concat(server.Content.Get<Goals>().Quests.Where(static goal => goal.Deck is null).Select(static goal => goal.Prize))
                .Concat(campaigns.SelectMany(static campaign => campaign.PremiumPrizes.Concat(campaign.Nodes.SelectMany(static node => node.Prizes))))
                .OfType<ArchetypeReward>().SelectMany(static reward => reward.Rewards)
                .Where(id => cards.Belongings.Any(one => one.ID == id && one.Kind == BelongingKind.Avatar)),
        ];
        Assert.NotEmpty(won);
        // No portrait may be promised in two places, nor be one that ann owns already.
        Assert.Distinct(won);
        Assert.Empty(won.Intersect(Ledger.CopiesOf(ann).Select(static copies => copies.Archetype)));
    }

    private static IEnumerable<Guid> list(IEnumerable<Guid> things) => things.Order();

    /// <summary>What the account has more afterwards, several of the same several times.</summary>
    private List<Guid> gains(Action act)
    {
        // A lookup gives an empty group for an archetype that was not there, so its sum is 0. With
        // 2 before and 5 after, the ID comes three times; an amount that has fallen makes Repeat
        // throw.
        var before = Ledger.CopiesOf(ann).ToLookup(static copies => copies.Archetype, static copies => copies.Amount);
        act();
        return
        [
            .. Ledger.CopiesOf(ann).GroupBy(static copies => copies.Archetype, static copies => copies.Amount)
                .SelectMany(now => Enumerable.Repeat(now.Key, now.Sum() - before[now.Key].Sum())),
        ];
    }
}
