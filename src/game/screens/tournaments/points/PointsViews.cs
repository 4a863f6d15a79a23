using System.Globalization;
using vantrel.data;
using vantrel.prefabs;
using vantrel.rewards.nodes;
using vrk.core.data;
using vrk.engine.drawing;
using vrk.core.ui.lists;

namespace vantrel.tournaments.points;

/// <summary>Shows the points of one category to the views around it.</summary>
public sealed class InjectQCPCategoryData : VersionedView<QCPCategory>
{
    [Authored]
    private string categoryName = "";

    [Authored]
    private SubscriptionProvider? subscriptionProvider;

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = OrganizedPlayProvider.Find().GetQCPCategory(categoryName);
    }

    protected override void dirtyUpdate()
    {
        if (subscriptionProvider.Exists())
        {
            subscriptionProvider.Data = Model!.GetDataComposition();
        }
    }
}

/// <summary>Shows a category with the newest of its seasons.</summary>
public sealed class QCPManifestViewProvider : Component
{
    public void Event_SetCategory(DataComposition category)
    {
        var shown = category.Clone();
        var selected = new SelectedData();
        shown.Add(selected);

        if (shown.TryGetOne<DataListLookup>() is { } seasons)
        {
            selected.Selected = seasons.DataList.Count > 0 ? seasons.DataList[0] : null;
        }
        else
        {
            Log.Error($"Set {GetType().Name} category, but didn't find a data list for season data.");
        }

        this.GetComponentOrThrow<SubscriptionProvider>().Data = shown;
    }
}

/// <summary>Lists what has brought the points of the season that is selected.</summary>
public sealed class PointsOfSeason : Subscriber<BasicDataList>
{
    [Authored]
    private ScrollGrid grid = null!;

    protected override void modelChanged() => grid.Model = (Model!.DataList.Count > 0 ? Model.DataList[0].TryGetOne<DataListLookup>() : Model)!.DataList;
}

/// <summary>Says how many there are.</summary>
public sealed class CountDataRenderer : Subscriber<CountData>
{
    [Authored]
    private string format = "{0}";

    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value = string.Format(CultureInfo.CurrentCulture, format, Model!.Count);
}

/// <summary>Says on which day it was.</summary>
public sealed class OrganizedPlayEntryDateRenderer : Subscriber<DateTimeData>
{
    protected override void modelChanged() =>
        this.GetComponentOrThrow<Text>().Value = DateTimeOffset.FromUnixTimeMilliseconds(Model!.Timestamp).UtcDateTime.ToString("d", CultureInfo.CurrentCulture);
}

/// <summary>Shows points among the rewards by the template that their season and category have.</summary>
public sealed class QCPRewardSpawner : Subscriber<QCPRewardNode>
{
    private PrefabMetadata? shown;

    protected override void modelChanged()
    {
        if (shown.Exists())
        {
            shown.Object.Destroy();
        }

        shown = this.GetComponentOrThrow<PrefabLoader>().GetAndInstantiatePrefab(new PrefabContext(["QCPItem", $"Season{Model!.Season}", Model.Category ?? ""]), Transform);
    }
}
