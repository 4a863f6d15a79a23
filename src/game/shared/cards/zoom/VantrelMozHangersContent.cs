using vantrel.cards.data;
using vantrel.cards.panels;
using vrk.core.match;
using vrk.core.zoom;

namespace vantrel.cards.zoom;

/// <summary>The panels that explain a card. They follow whatever becomes of it meanwhile.</summary>
public sealed class VantrelMozHangersContent : Component, IMozContent
{
    [Authored]
    private HangerManager Hangers = null!;

    private ulong explainedVersion;

    public DataComposition? TargetData => Hangers.MozTarget;

    /// <summary>Whether the panels still have to get their places.</summary>
    public bool IsNew => Hangers.IsNew;

    /// <summary>Zero without any panels.</summary>
    public Vector2 Size => Hangers.Size;

    /// <summary>Of the panel above the card; zero without one.</summary>
    public Vector2 TopSize => Hangers.TopSize;

    public void Activate(DataComposition target)
    {
        explainedVersion = versionOf(target);
        Hangers.Reset(target);
    }

    public void Deactivate() => Hangers.Reset(null);

    /// <param name="corner">Where the panels' upper left corner is on the canvas, measured from its middle.</param>
    /// <param name="isRightOfCard">Whether they stand to the right of what they explain.</param>
    public void Place(Vector2 corner, bool isRightOfCard)
    {
        Hangers.Transform.LocalPosition = new Vector3(corner, 0);
        Hangers.ShowOnRight = isRightOfCard;
    }

    /// <inheritdoc cref="HangerManager.PlaceTop"/>
    public void PlaceTop(Vector2 place) => Hangers.PlaceTop(place);

    protected override void OnFrame()
    {
        if (TargetData is { } target && versionOf(target) != explainedVersion)
        {
            Activate(target);
        }
    }

    /// <summary>Of all that panels follow from.</summary>
    private static ulong versionOf(DataComposition card)
    {
        var version = Versions.Of(card.TryGetOne<EntityComponent>()) + Versions.Of(card.TryGetOne<CardStatusData>())
            + Versions.Of(card.TryGetOne<CardTextLookup>()) + Versions.Of(card.TryGetOne<ShiftData>());
        return SitePlans.Of(card) is { } plans ? version + plans.Version : version;
    }
}
