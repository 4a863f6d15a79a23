/*
 * Builds the tiers of a Referral from the "friends" lines of referral.txt, each a number, a colon
 * and a prize.
 */
using vantrel.server.content;
using vantrel.server.rewards;

namespace vantrel.server.friends;

/// <summary>Reads what players get for friends whom they bring.</summary>
internal sealed class ReferralReader() : ContentReader<Referral>("referral.txt")
{
    protected override Referral Read(ContentSource source)
    {
        var tiers = new List<(int Friends, Reward Prize)>();
        var lines = new Dictionary<string, Action<Phrase>>
        {
            ["friends"] = words =>
            {
                var friends = words.ExpectNumber();
                words.Expect(":");
                tiers.Add((friends, Prize.Read(words, source)));
            },
        };

        foreach (var block in source.Blocks)
        {
            source.Read(block, lines);
        }

        // Claim skips as many reached tiers as the player has already taken, so they must stand in
        // rising order, whatever the order in the text.
        return new Referral([.. tiers.OrderBy(static tier => tier.Friends)]);
    }
}
