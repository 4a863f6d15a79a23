/*
 * Checks that a record is filled from parsed JSON by the names in its JsonName attributes,
 * including a record within it and an array of them.
 */
using vrk.testing;

namespace vrk.platform.tests;

public sealed class PlatformRecordTests
{
    [Fact]
    public void Record_TakesWhatTheServiceSends_AndForgetsTheRest()
    {
        using var game = new HeadlessGame();
        // Owner and Since are set beforehand but missing from the JSON, so they must fall back to
        // null and 0 instead of keeping their values. The key "more" belongs to no property and is
        // passed over.
        var purse = new Purse { Owner = "somebody", Since = 1 };
        PlatformRecords.SetFieldsFromDictionary(purse, JSON.Deserialize<IReadOnlyDictionary<string, object?>>(
            """{"coins": 7, "rate": 1.5, "first": {"coins": 3}, "others": [{"coins": 1}, {"coins": 2}], "more": true}""")!);

        Assert.Equal((7, 1.5f, 3, null, 0), (purse.Coins, purse.Rate, purse.First!.Coins, purse.Owner, purse.Since));
        Assert.Equal([1, 2], purse.Others!.Select(static other => other.Coins));
    }

    private sealed class Purse
    {
        [JsonName("coins")]
        public int Coins { get; set; }

        [JsonName("rate")]
        public float Rate { get; set; }

        [JsonName("owner")]
        public string? Owner { get; set; }

        [JsonName("since")]
        public long Since { get; set; }

        [JsonName("first")]
        public Purse? First { get; set; }

        [JsonName("others")]
        public Purse[]? Others { get; set; }
    }
}
