/*
 * Asks the server for the progression rewards and keeps the rows of each primary colour in order
 * of level. The player's points are not kept here: they are read from account attributes at each
 * call, and level and progress are worked out from them. The account methods build on each other,
 * from total points to the current row to the points beyond its threshold. The rows exist only
 * between take and forget.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.quests.views;
using vantrel.rewards;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.serverData;

namespace vantrel.profile.colors;

/// <summary>Knows how many points each level of a colour takes and what it brings, and how far the player is.</summary>
[LoadedAtSignIn]
public sealed class ColorProgressionDataProvider : ServerData<VantrelProgressionRewards>
{
    private static readonly Dictionary<Colors, AttributeDefinition<int?>> points = new()
    {
        [Colors.Fire] = VantrelAttributes.FireProgress,
        [Colors.Time] = VantrelAttributes.TimeProgress,
        [Colors.Justice] = VantrelAttributes.JusticeProgress,
        [Colors.Primal] = VantrelAttributes.PrimalProgress,
        [Colors.Shadow] = VantrelAttributes.ShadowProgress,
    };

    private readonly Dictionary<Colors, List<ColorProgressionRow>> progressionData = [];

    public IReadOnlyDictionary<Colors, List<ColorProgressionRow>> Data => progressionData;

    /// <summary>
    /// Throws for a colour that has no rows, as before the first answer or after forget.
    /// </summary>
    public List<ColorProgressionRow> GetDataForColor(Colors color) => progressionData[color];

    /// <returns>Null beyond the highest level.</returns>
    public ColorProgressionRow? GetLevelData(Colors color, int level) => progressionData[color].Find(row => row.Level == level);

    /// <summary>What players read and see of what a level brings. Nobody is promised a totem that they have.</summary>
    /// <param name="hasCome">Whether they have just got it.</param>
    public static (string Image, string Words) Describe(ColorProgressionRow row, bool hasCome = false)
    {
        // A prize that has just come is already in the collection, so hasCome skips the check for
        // ownership. Otherwise an owned collectible leaves the picture empty and the words name
        // the first reward, which must exist because Any found one.
        var isKnown = !hasCome && row.Rewards.OfType<ArchetypeReward>().Any(static reward => reward.ArchetypeIDs is [var id, ..]
            && Archetypes.Find().TryGetArchetype(id, out var thing)
            && thing.TryGetOne<ProductData>()?.ProductType == ProductTypes.Collectibles
            && Collection.Find().GetTotalCount(id) > 0);
        return isKnown ? ("", PrizeView.NameOf(row.Rewards[0])) : (row.ImagePath, row.Description?.DisplayText ?? "");
    }

    /// <summary>The level that so many points reach.</summary>
    public ColorProgressionRow GetLevelDataByXP(Colors color, int xp)
    {
        // There is always a first row, since take inserts level 1 if it is missing. That row is
        // returned even for 0 points.
        var rows = progressionData[color];
        var reached = rows[0];
        var needed = reached.XPToLevel;

        foreach (var row in rows.Skip(1))
        {
            // Needs add up over the levels. With needs of 0, 100 and 200, 150 points pass 100 but
            // not 300, which gives the second row; exactly 100 points give it too.
            needed += row.XPToLevel;

            if (xp < needed)
            {
                break;
            }

            reached = row;
        }

        return reached;
    }

    /// <summary>All the points that a level takes.</summary>
    public int GetMinXPThreshholdForLevel(Colors color, int level) => progressionData[color].Where(row => row.Level <= level).Sum(static row => row.XPToLevel);

    public int GetAccountTotalXP(Colors color)
    {
        if (points.TryGetValue(color, out var attribute))
        {
            return AccountProvider.Find().Account.GetAttribute(attribute).Value ?? 0;
        }

        Log.Error($"Couldn't get account xp for color {color}.");
        return 0;
    }

    public ColorProgressionRow GetAccountCurrentLevelData(Colors color) => GetLevelDataByXP(color, GetAccountTotalXP(color));

    /// <summary>
    /// The threshold includes the current level's own need. With needs of 0, 100 and 200, 150
    /// points are 50 toward the third level.
    /// </summary>
    public int GetAccountXPTowardNextLevel(Colors color) =>
        GetAccountTotalXP(color) - GetMinXPThreshholdForLevel(color, GetAccountCurrentLevelData(color).Level);

    protected override void ask() => session.Write(new VantrelGetProgressionRewards());

    protected override void take(VantrelProgressionRewards answer)
    {
        // Add throws on a key that is already there, so a second answer needs an empty dictionary.
        progressionData.Clear();

        foreach (var color in ColorConstants.PrimaryColors)
        {
            // GetLevelDataByXP adds up needs row by row and stops at the first one not reached, so
            // it relies on this order.
            List<ColorProgressionRow> rows = [.. answer.ProgressionData[color].OrderBy(static row => row.Level)];

            // Everybody has the first one.
            if (!rows.Exists(static row => row.Level == 1))
            {
                rows.Insert(0, new ColorProgressionRow { Level = 1 });
            }

            progressionData.Add(color, rows);
        }
    }

    protected override void forget() => progressionData.Clear();
}
