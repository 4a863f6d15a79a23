/*
 * Turns the blocks of tips.txt into tips, and tells clients what changed between two readings.
 * Read gathers each block's properties and files the tip under an ID made from its name.
 * NewsBetween matches old and new tips by that ID, so a renamed tip counts as one deleted and
 * another added.
 */
using System.Globalization;
using vantrel.server.cards;
using vantrel.server.content;

namespace vantrel.server.conversations.queueTips;

/// <summary>Reads which tips there are and how often they come. What they say is a text.</summary>
internal sealed class QueueTipsReader() : ContentReader<VantrelQueueTips>("tips.txt")
{
    /// <summary>What players can wait for, as clients call it.</summary>
    private static readonly string[] modes =
    [
        "Campaign", "Casual", "Draft", "Forge", "Gauntlet", "Ranked", "Demo", "Challenge", "Event", "Puzzle", "Expedition", "Crucible", "ChapterBattle",
    ];

    /// <summary>By which clients know a tip of this name.</summary>
    public static Guid IDOf(string name) => StableID.Of($"tip {name}");

    protected override VantrelQueueTips Read(ContentSource source)
    {
        var tips = new Dictionary<Guid, QueueTip>();

        foreach (var block in source.Blocks)
        {
            var name = "";
            // A block without a weight line keeps this "1". Both are made anew for each block, so
            // nothing carries over to the next tip.
            var properties = new Dictionary<string, string> { ["weight"] = "1" };
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["tip"] = words => name = words.ExpectRest("a name"),
                ["card"] = words => properties["CardImage"] = Pictures.Of(source.Get<CardSet>().Named[words.ExpectRest("a card")]),
                ["weight"] = words => properties["weight"] = words.ExpectNumber().ToString(CultureInfo.InvariantCulture),
                ["not for"] = words => properties["modeblacklist"] = words.AcceptOneOf(modes) ?? throw words.Wrong($"one of {string.Join(", ", modes)}"),
                ["only for guests"] = _ => properties["tags"] = "hide_when_registered",
            };

            if (source.Read(block, lines, "tip", "card"))
            {
                // The name leads to the text and to the ID: a tip called "patience" has its text
                // under "tip.patience" and its ID from "tip patience".
                properties["Name"] = $"tip.{name}";
                var id = IDOf(name);

                // Of two tips with one name the first stays, and the second is blamed at the start
                // of its block.
                if (!tips.TryAdd(id, new QueueTip(id, properties)))
                {
                    source.Blame(block.First, $"There is a tip {name} already.");
                }
            }
        }

        return new VantrelQueueTips([.. tips.Values]);
    }

    /// <summary>
    /// Without a difference the list is empty, so clients get no news of the tips.
    /// </summary>
    protected override IEnumerable<ContentData> NewsBetween(VantrelQueueTips old, VantrelQueueTips present, string language) =>
        Difference<Guid, QueueTip>.Between(old.Tips, present.Tips, tip => tip.TipID) is { } difference
            ? [new QueueTipsContentData(difference.Added, difference.Deleted, difference.Updated)]
            : [];
}
