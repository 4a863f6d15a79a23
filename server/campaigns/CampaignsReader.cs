/*
 * Builds the campaigns, in the order of the file, from blocks whose lines are handled one by one.
 * Lines about the campaign replace an immutable record by a changed copy, while films and matches
 * are gathered as nodes in a separate list and joined to it at the end. Order within a block
 * matters: chapter and prize lines hold for the matches below them, and tips and further prizes go
 * to the node added last.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.conversations.queueTips;
using vantrel.server.rewards;

namespace vantrel.server.campaigns;

/// <summary>Reads them: a block for each campaign.</summary>
internal sealed class CampaignsReader() : ContentReader<Campaigns>("story/campaigns.txt")
{
    protected override Campaigns Read(ContentSource source)
    {
        var campaigns = new List<Campaign>();

        // Also of those in which something is wrong: one fault is enough.
        var names = new HashSet<string>();

        foreach (var block in source.Blocks)
        {
            var (campaign, nodes, prize) = (new Campaign(""), new List<Node>(), null as Reward);
            // The number rises only if a node stands above the chapter line: chapter, match,
            // match, chapter, match gives the matches 0, 0 and 1. An opening film counts as a
            // node, too.
            var (chapter, place) = (0, null as string);
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["campaign"] = words => names.Add((campaign = campaign with { Name = words.ExpectRest("a name") }).Name),
                ["introduces new players"] = _ => campaign = campaign with { IntroducesPlayers = true },
                ["for visitors"] = _ => campaign = campaign with { IsForVisitors = true },
                ["has puzzles"] = _ => campaign = campaign with { IsOfPuzzles = true },
                ["after"] = words =>
                {
                    // Campaign.ArchetypeIn looks this name up with First, which throws if nothing
                    // has it, so a name that no block has given so far is refused here, where the
                    // line can be blamed.
                    var before = words.ExpectRest("a campaign");
                    campaign = campaign with
                    {
                        After = names.Contains(before) ? before : throw new WordingException($"No campaign above is called \"{before}\"."),
                    };
                },
                ["costs gold"] = words => campaign = campaign with { Price = words.ExpectNumber() },
                ["its premium edition costs gold"] = words => campaign = campaign with { PremiumPrice = words.ExpectNumber() },
                ["its premium edition brings"] = words => campaign = campaign with { PremiumPrizes = [.. campaign.PremiumPrizes, Prize.Read(words, source)] },
                ["lies in the store"] = _ => campaign = campaign with { IsInStore = true },
                ["chapter at"] = words => (chapter, place) = (nodes.Count > 0 ? chapter + 1 : chapter, words.ExpectRest("a picture")),
                ["picture"] = words => campaign = campaign with { Picture = words.ExpectRest("a picture") },
                ["film"] = words => nodes.Add(new Node(words.ExpectRest("a story scene"))
                {
                    Teller = nodes.Count > 0 ? source.Get<CardSet>().Guide : null,
                }),
                ["each wins"] = words => prize = Prize.Read(words, source),
                ["match"] = words =>
                {
                    var match = words.ExpectRest("a match");
                    // Takes prize, chapter and picture as they are now; a later line that changes
                    // them leaves this node alone.
                    nodes.Add(new Node(match)
                    {
                        Match = source.Get<OwnMatches>().Named(match) ?? throw new WordingException($"There is no match \"{match}\"."),
                        Prizes = prize is null ? [] : [prize],
                        Chapter = chapter,
                        Place = place,
                    });
                },
                ["before it tip"] = words =>
                {
                    // Tips are known by an ID made from their text, so the text here has to lead
                    // to the same ID as in the tips that were read.
                    var tip = QueueTipsReader.IDOf(words.ExpectRest("a tip"));

                    if (source.Get<VantrelQueueTips>().Tips.All(one => one.TipID != tip))
                    {
                        throw new WordingException("There is no such tip.");
                    }

                    if (nodes is [.., var last])
                    {
                        // Nodes are immutable, so a copy with the longer list takes the place of
                        // the last one, which may also be a film.
                        nodes[^1] = last with { Tips = [.. last.Tips, tip] };
                    }
                },
                ["it also wins"] = words =>
                {
                    var more = Prize.Read(words, source);

                    // Faults of the matches themselves are told already.
                    if (nodes is [.., var last])
                    {
                        // Comes on top of what each match wins: the node then has both prizes, and
                        // the matches after it still get only the common one.
                        nodes[^1] = last with { Prizes = [.. last.Prizes, more] };
                    }
                },
            };

            if (!source.Read(block, lines, "campaign", "match"))
            {
                continue;
            }

            // Comparing names isn't enough: all campaigns that introduce players share one fixed
            // ID, as do those for visitors, so two of them collide under different names.
            if (campaigns.Exists(other => other.Name == campaign.Name || other.ID == campaign.ID))
            {
                source.Blame(block.First, "There is such a campaign already.");
            }

            // The order of the nodes is kept, and DisplayNodes numbers their places by it, from 0.
            campaigns.Add(campaign with { Nodes = nodes });
        }

        return new Campaigns(campaigns);
    }
}
