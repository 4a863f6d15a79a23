using vrk.core.ui.tooltips;

namespace vantrel.quests.views;

/// <summary>Names the ready-made deck that a quest brings, and says how players get it.</summary>
public sealed class ThemeDeckQuestRewardTooltipSource : TooltipSource
{
    protected override object? getData() =>
        Object.GetComponentInParents<SubscriptionProvider>()!.Data?.TryGetOne<DeckRewardData>() is { HasThemeDeckReward: true } deck
            ? $"<b>{deck.DeckName.Value!.DisplayText}</b>\n{L.LT("quest.deck.about")}"
            : null;
}
