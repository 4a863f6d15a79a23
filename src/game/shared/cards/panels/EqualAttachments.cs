using vantrel.ui.values;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Says on the panel of an attached card how many of it its bearer has, since those that are alike share a panel.</summary>
public sealed class EqualAttachments : TextRenderer<EntityComponent>
{
    /// <summary>The card itself and those beside it that are like it, in their order.</summary>
    public static IEnumerable<EntityComponent> Of(EntityComponent card) =>
        card.Parent is { } bearer ? bearer.Children.Where(other => CardUtil.AreAlike(card, other)) : [card];

    protected override void dirtyUpdate() => setText(Of(Model!).Count() is > 1 and var count ? $"× {count}" : "");
}
