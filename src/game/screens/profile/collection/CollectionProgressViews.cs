using vantrel.cards;
using vantrel.cards.archetypes;
using vrk.core.archetypes;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vantrel.profile.collection.CollectionProgressData;

namespace vantrel.profile.collection;

/// <summary>Gives the provider on its object how much the player owns.</summary>
public sealed class DataForCollectionCounts : Component
{
    protected override void OnStarted()
    {
        var progress = new CollectionProgressData();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(progress, new SetNameData(progress));
    }
}

/// <summary>Shows how much the player owns of all cards of the set.</summary>
public sealed class DisplayCollectionStatusTabPercentage : VersionedSubscriber<CollectionProgressData>
{
    protected override void dirtyUpdate() => this.GetComponentOrThrow<Text>().Value = Describe(Model!.PercentageOf(Rarities.Invalid));
}

/// <summary>Shows how much the player owns of one rarity, as a number and as a bar.</summary>
public sealed class CollectionCompleteRenderer : VersionedSubscriber<CollectionProgressData>
{
    /// <summary>Invalid for all of the collection.</summary>
    [Authored]
    private Rarities rarity = Rarities.Invalid;

    [Authored]
    private Text? text;

    [Authored]
    private Visual? bar;

    protected override void dirtyUpdate()
    {
        var share = rarity == Rarities.Invalid ? Model!.CollectionTotal : Model!.PercentageOf(rarity);

        if (text.Exists())
        {
            text.Value = Describe(share);
        }

        if (bar.Exists())
        {
            bar.Fill = (share ?? 0) / 100f;
        }
    }
}

/// <summary>For the tab of one way to count.</summary>
public sealed class CollectionStatusDisplayToggle : VersionedSubscriber<CollectionProgressData>
{
    [Authored]
    private CollectionStatusTab statusTab;

    public void Event_ToggleStatusDisplay(bool isOn)
    {
        if (isOn && Model is { } progress)
        {
            progress.CurrentlyDisplayedTab = statusTab;
        }
    }

    protected override void dirtyUpdate()
    {
        if (Model!.CurrentlyDisplayedTab == statusTab)
        {
            this.GetComponentOrThrow<Toggle>().IsOn = true;
        }
    }
}

/// <summary>Leads to the next set or to the one before. Where there is one set, there is no button.</summary>
public sealed class CollectionButton : VersionedSubscriber<CollectionProgressData>
{
    [Authored]
    private bool increment;

    public void Step()
    {
        if (Model is { } progress)
        {
            progress.DisplayedSet = Math.Clamp(progress.DisplayedSet + (increment ? 1 : -1), 0, progress.MaxSetIndexToDisplay);
        }
    }

    protected override void dirtyUpdate()
    {
        this.GetComponentOrThrow<Button>().Interactable = Model!.DisplayedSet != (increment ? Model.MaxSetIndexToDisplay : 0);
        Object.SetActive(Model.MaxSetIndexToDisplay > 0);
    }
}

/// <summary>Shows a pack of the set on the art beside it.</summary>
public sealed class DisplayImageFromSelectedSet : VersionedSubscriber<CollectionProgressData>
{
    protected override void dirtyUpdate()
    {
        var pack = Model!.Shown?.PurchaseIDs.FirstOrDefault();
        var image = pack is not null && Archetypes.Find().TryGetArchetype(pack, out var archetype)
            ? archetype.GetAttribute(VantrelAttributes.CardImage).Value
            : null;
        this.GetComponentOrThrow<Art>().Of = image ?? Model.DisplayedSetImage;
    }
}
