using vantrel.cards.archetypes;
using vantrel.rewards;
using vantrel.store.wallet;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.tournaments.prizes;

/// <summary>What a prize looks like: the picture of what it is, or the sign of a currency.</summary>
/// <param name="picture">The name of the art, or of the icon.</param>
/// <param name="isIcon">Which of the two it is.</param>
public sealed class TournamentPrizeImageData(string picture, bool isIcon) : DataComponent
{
    /// <summary>Which card it will be nobody knows.</summary>
    private const string card = "cardback/primal/0-21/nightfall";

    private static readonly Dictionary<CurrencyTypes, string> icons = new()
    {
        [CurrencyTypes.VantrelBux] = "coin",
        [CurrencyTypes.RealCurrency] = "gem",
        [CurrencyTypes.VantrelStones] = "shard",
        [CurrencyTypes.VantrelForgeTicket] = "fire",
        [CurrencyTypes.VantrelDraftTicket] = "deck",
        [CurrencyTypes.VantrelXPoints] = "star",
    };

    /// <summary>Prizes that look the same are shown as one.</summary>
    public string Picture => picture;

    public bool IsIcon => isIcon;

    /// <summary>The thing that a reward is; null for currencies and the like.</summary>
    public static ArchetypeComponent? ArchetypeOf(RewardDefinition reward) =>
        reward is IRewardWithArchetypeIDs { ArchetypeIDs: [var first, ..] } && Archetypes.Find().TryGetArchetype(first, out var found) ? found : null;

    /// <returns>Null if nobody knows what it looks like.</returns>
    public static TournamentPrizeImageData? Of(RewardDefinition reward)
    {
        var found = ArchetypeOf(reward)?.GetAttribute(VantrelAttributes.CardImage).Value is { } image ? new TournamentPrizeImageData(image, isIcon: false)
            : reward is VantrelCurrencyReward money && icons.TryGetValue(money.RewardCurrency, out var icon) ? new TournamentPrizeImageData(icon, isIcon: true)
            : reward is BinReward ? new TournamentPrizeImageData(card, isIcon: false)
            : reward is VantrelKQTReward or VantrelQCPReward or ExpeditionSeasonPointsReward ? new TournamentPrizeImageData("star", isIcon: true)
            : null;

        if (found is null)
        {
            Log.Error($"Reward sprite is null for reward with type {reward.RewardType} and amount {reward.RewardAmount} and flavor {reward.Flavor}");
        }

        return found;
    }
}
