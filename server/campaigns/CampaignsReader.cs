using vantrel.server.content;

namespace vantrel.server.campaigns;

internal sealed class CampaignsReader() : ContentReader<Campaigns>("story/campaigns.txt")
{
    protected override Campaigns Read(ContentSource source)
    {
        var campaigns = new List<Campaign>();

        foreach (var block in source.Blocks)
        {
            var (name, introduces, matches) = ("", false, new List<OwnMatch>());
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["campaign"] = words => name = words.ExpectRest("a name"),
                ["introduces new players"] = _ => introduces = true,
                ["match"] = words =>
                {
                    var match = words.ExpectRest("a match");
                    matches.Add(source.Get<OwnMatches>().Named(match) ?? throw new WordingException($"There is no match \"{match}\"."));
                },
            };

            if (!source.Read(block, lines, "campaign", "match"))
            {
                continue;
            }

            if (campaigns.Exists(other => other.Name == name || (other.IntroducesPlayers && introduces)))
            {
                source.Blame(block.First, "There is such a campaign already.");
            }

            campaigns.Add(new Campaign(name, introduces, matches));
        }

        return new Campaigns(campaigns);
    }
}
