/*
 * Turns the text blocks found under "tournaments/" into one TournamentTable. A block headed
 * "players" gives plain names, and any other goes through a dictionary of keywords whose actions
 * fill local variables they have captured: single values replace the tournament record, while
 * fees, prizes, packs and upgrades are gathered in lists. Only when a block has been read are its
 * values checked against each other and put together. A block for which that yields null is left
 * out, and the loop goes on with the next.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.rewards;
using vantrel.server.runs.table;
using vantrel.server.tournaments.live;

namespace vantrel.server.tournaments;

/// <summary>Reads the tournaments.</summary>
internal sealed class TournamentsReader() : ContentReader<TournamentTable>("tournaments/")
{
    /// <summary>
    /// The keys are the very words that money accepts on an entry line. Its error text names them
    /// separately, so a new currency has to be added there, too.
    /// </summary>
    private static readonly Dictionary<string, Currency> currencies = new() { ["gold"] = Currency.Gold, ["gems"] = Currency.Gems };

    protected override TournamentTable Read(ContentSource source)
    {
        var (all, players) = (new List<Tournament>(), new List<string>());

        foreach (var block in source.Blocks)
        {
            // Asked first, because the lines of such a block are names and not keywords that the
            // dictionary could know.
            if (block.First.Text == "players")
            {
                // The heading itself is skipped. Several such blocks add to the same list.
                players.AddRange(block.Lines.Skip(1).Select(static line => line.Text));
            }
            else if (read(source, block) is { } tournament)
            {
                all.Add(tournament);
            }
        }

        return new TournamentTable(all, players, [.. source.Get<CardSet>().Belongings.Where(static one => one.Kind == BelongingKind.Avatar)]);
    }

    /// <returns>None if something is wrong with it.</returns>
    private static Tournament? read(ContentSource source, Block block)
    {
        // Each action assigns a changed copy back to this captured variable; a "with" alone would
        // change nothing.
        var tournament = new Tournament("");
        var (fees, ways) = (new List<Money>(), new Dictionary<string, Money[]>());
        var (prizes, rankPrizes) = (new List<PrizeRange>(), new List<PrizeRange>());
        // The line for matches demands at least 1, so 0 means that there was none. The check for
        // what is missing relies on that.
        var (packs, matches, tiebreakers) = (new List<int>(), 0, 0);
        var upgrades = new List<Guid[]>();
        // Nothing runs here yet: the actions wait until source.Read is given them, and leave their
        // results in the variables above.
        var lines = new Dictionary<string, Action<Phrase>>
        {
            ["tournament"] = words => tournament = tournament with { Name = words.ExpectRest("a name") },
            ["held"] = words =>
            {
                // "every 90 minutes" sets Minutes to 90 and leaves Days alone, whereas "weekly"
                // sets Days to 7 and leaves Minutes alone. The return keeps the first form from
                // being tried as the second.
                if (words.Accept("every"))
                {
                    tournament = tournament with { Minutes = words.ExpectNumber(least: 1) };
                    words.Expect("minutes");
                    return;
                }

                tournament = tournament with
                {
                    Days = words.Accept("weekly") ? 7
                        : words.Accept("daily") ? 1
                        : throw words.Wrong("\"weekly\", \"daily\" or \"every 10 minutes\""),
                };
            },
            ["live"] = words => tournament = tournament with
            {
                Live = words.Accept("bracket") ? bracketOf(words.ExpectNumber(least: 2))
                    : words.Accept("swiss") ? new LiveRules(Pairing.Swiss, words.ExpectNumber(least: 2), words.ExpectNumber(least: 1))
                    : throw words.Wrong("\"bracket\" or \"swiss\""),
            },
            ["older"] = _ => tournament = tournament with { IsOlder = true },
            ["registered"] = _ => tournament = tournament with { IsForRegistered = true },
            ["picture"] = words => tournament = tournament with { Picture = words.ExpectRest("the name of a picture") },
            ["page"] = words => tournament = tournament with
            {
                Page = words.ExpectRest("an address") is var address
                    && Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps ? address
                    : throw words.Wrong("an address that begins with https://"),
            },
            ["entry"] = words => fees.Add(money(words)),
            ["entry as"] = words =>
            {
                // A way may have any name, so the word is taken as it stands and has to be skipped
                // before money looks for a currency.
                var way = words.Next;
                words.Skip();
                // A way gathers its fees over several lines: one in gold and one in gems under the
                // same name give an array of two.
                ways[way] = [.. ways.GetValueOrDefault(way, []), money(words)];
            },
            ["runs"] = words => tournament = tournament with { Runs = words.ExpectNumber(least: 1) },
            ["deck"] = words => tournament = words.Accept("own") ? tournament with { Decks = DeckSource.Own }
                : words.Accept("lent") ? tournament with { Decks = DeckSource.Lent }
                : words.Accept("each") ? tournament with { Decks = DeckSource.Each }
                : words.Accept("sealed") ? tournament with { Decks = DeckSource.Sealed, Packs = words.ExpectNumber(least: 1) }
                : words.Accept("league") ? tournament with { Decks = DeckSource.League }
                : words.Accept("drafted") ? tournament with { Decks = DeckSource.Drafted }
                : words.Accept("hero") ? tournament with { Decks = DeckSource.Hero }
                : throw words.Wrong("\"own\", \"each\", \"lent\", \"sealed\", \"league\", \"drafted\" or \"hero\""),
            ["wins"] = words => tournament = tournament with { Wins = words.ExpectNumber(least: 1) },
            ["losses"] = words => tournament = tournament with { Losses = words.ExpectNumber(least: 1) },
            ["packs"] = words => packs.Add(words.ExpectNumber()),
            ["upgrades"] = words => upgrades.Add(
                [.. words.ExpectRest("names of cards").Split(',', StringSplitOptions.TrimEntries).Select(name => source.Get<CardSet>().Named[name].ID)]),
            ["matches"] = words => matches = words.ExpectNumber(least: 1),
            ["tiebreakers"] = words => tiebreakers = words.ExpectNumber(),
            ["games"] = words => tournament = tournament with { Games = words.ExpectNumber(least: 1) },
            ["for"] = words => add(prizes, words, source, "wins"),
            ["for ranks"] = words => add(rankPrizes, words, source, ""),
        };

        // The gathered values are complete only after this call. If it fails, the checks below are
        // left out, as they would judge a block that is half read.
        if (!source.Read(block, lines, "tournament", "held", "deck"))
        {
            return null;
        }

        // What else there has to be depends on the others.
        var missing = packs.Count + upgrades.Count > 0 && matches == 0 ? "matches" : tournament.Decks == DeckSource.League && packs.Count == 0 ? "packs" : null;

        // One missing line is named at a time, "matches" first. Two lines of packs without it ask
        // for "matches"; a league deck with no packs or upgrades asks for "packs".
        if (missing is not null)
        {
            source.Blame(block.First, $"A line with \"{missing}\" is missing.");
        }
        else if (tournament is { Decks: DeckSource.Drafted, Live.Seats: > Table.Seats })
        {
            // A draft without a live round doesn't come here, as its Live is null: there the
            // player picks alone.
            source.Blame(block.First, FormattableString.Invariant($"{Table.Seats} can pick their cards together, and no more."));
        }

        // No fee at all is fine, and entry is free then. Only a list that names gems and no gold
        // is blamed.
        if (fees.Count > 0 && !fees.Exists(static fee => fee.Currency == Currency.Gold))
        {
            source.Blame(block.First, "Whoever can pay with gems can pay with gold, too.");
        }

        // Packs decide first what a league is made of. With upgrades alone, each of them gets an
        // empty array of products, so that both lists have the same length: three upgrades, three
        // empty arrays.
        return tournament with
        {
            Fees = fees,
            OtherWays = ways,
            Prizes = prizes,
            RankPrizes = rankPrizes,
            League = packs.Count > 0 ? new League(productsOf(source, packs), matches, tiebreakers)
                : upgrades.Count > 0 ? new League([.. upgrades.Select(static _ => Array.Empty<Guid>())], matches, tiebreakers) { Upgrades = upgrades }
                : null,
        };
    }

    /// <summary>Half of those who are left meet the other half, until there is one.</summary>
    private static LiveRules bracketOf(int seats) => int.IsPow2(seats)
        ? new LiveRules(Pairing.Bracket, seats, int.Log2(seats))
        : throw new WordingException(FormattableString.Invariant($"In a bracket of {seats} somebody would have nobody to play: 4, 8 or 16 work."));

    /// <summary>The sets take turns.</summary>
    private static IReadOnlyList<Guid[]> productsOf(ContentSource source, IReadOnlyList<int> packs)
    {
        Guid[] all = [.. source.Get<CardSet>().Belongings.Where(static one => one.Kind == BelongingKind.Pack).Select(static one => one.ID)];
        // With two sets A and B, packs of 3, 1 and 2 become AAA, B and AA. A count of 0 gives an
        // empty array but still uses up the turn of its set. There has to be at least one set,
        // since its index is a remainder by their number.
        return [.. packs.Select((count, i) => Enumerable.Repeat(all[i % all.Length], count).ToArray())];
    }

    private static Money money(Phrase words) => words.AcceptOneOf(currencies.Keys) is { } currency
        ? new Money(currencies[currency], words.ExpectNumber())
        : throw words.Wrong("\"gold\" or \"gems\"");

    /// <summary>
    /// Serves wins and ranks alike. Reading follows the order of the words: start, "to", end, the
    /// unit if there is one, then the reward.
    /// </summary>
    private static void add(List<PrizeRange> ranges, Phrase words, ContentSource source, string unit)
    {
        var start = words.ExpectNumber();
        words.Expect("to");
        var end = words.ExpectNumber();

        if (unit != "")
        {
            words.Expect(unit);
        }

        var reward = Prize.Read(words, source);
        // Only equal bounds count as the same range. Two lines for 3 to 5 share one, while 4 to 5
        // gets its own even though it overlaps.
        var place = ranges.FindIndex(range => (range.Start, range.End) == (start, end));

        if (place < 0)
        {
            ranges.Add(new PrizeRange(start, end, [reward]));
        }
        else
        {
            // The new reward goes last, so those of a range keep the order of their lines.
            ranges[place] = ranges[place] with { Rewards = [.. ranges[place].Rewards, reward] };
        }
    }
}
