using System.Globalization;
using vantrel.cards;
using vantrel.rewards;
using vantrel.store.wallet;

namespace vantrel.profile.colors;

/// <summary>How far the player got on in a colour.</summary>
/// <param name="xpBonusType">Why it was more than usual; empty if it wasn't.</param>
public sealed class ColorProgressChangeData(
    Colors color, int oldXP, int newXP, ColorProgressionRow? oldLevelRow, ColorProgressionRow? newLevelRow, string xpBonusType) : DataComponent
{
    public Colors Color => color;

    public int OldXP => oldXP;

    public int NewXP => newXP;

    public int OldLevel { get; } = oldLevelRow?.Level ?? 0;

    public int NewLevel { get; } = newLevelRow?.Level ?? 0;

    public string XPBonusType => xpBonusType;

    public bool LeveledUp => OldLevel < NewLevel;

    /// <summary>The money that the new level has brought; null if it is something else.</summary>
    public CurrencyTypes? CurrencyRewardType => money?.RewardCurrency;

    public int CurrencyRewardAmount => money?.RewardAmount ?? 0;

    private VantrelCurrencyReward? money => LeveledUp && newLevelRow!.Rewards is [VantrelCurrencyReward reward, ..] ? reward : null;

    public override DataComponent Clone() => new ColorProgressChangeData(color, oldXP, newXP, oldLevelRow, newLevelRow, xpBonusType);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{base.ToString()}, Color: {Color}, OldXP: {OldXP}, NewXP: {NewXP}, OldLevel: {OldLevel}, NewLevel: {NewLevel}, LeveledUp: {LeveledUp}, XPBonusType: {XPBonusType}");
}
