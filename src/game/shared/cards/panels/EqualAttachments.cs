using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.ui.values;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Says on the panel of an attached card how many of it its bearer has, since equal ones share a panel.</summary>
public sealed class EqualAttachments : TextRenderer<EntityComponent>
{
    /// <summary>The cards beside one that players can't tell from it, and the card itself.</summary>
    public static IEnumerable<EntityComponent> Of(EntityComponent card) =>
        card.Parent is { } bearer ? bearer.Children.Where(other => faceOf(other) == faceOf(card)) : [card];

    protected override void dirtyUpdate() => setText(Of(Model!).Count() is > 1 and var count ? $"×{count}" : "");

    private static (string? Name, string? Text, int? Strength, int? Health) faceOf(EntityComponent card) => (
        card.TryGetOne<NameLookup>()?.Name,
        card.TryGetOne<CardTextLookup>()?.DisplayText,
        card.GetAttribute(VantrelAttributes.Strength).Value,
        card.GetAttribute(VantrelAttributes.Health).Value);
}
