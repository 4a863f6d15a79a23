using System.Globalization;
using vantrel.data;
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
        this.GetComponentOrThrow<Text>().Value = DateTimeOffset.FromUnixTimeMilliseconds(Model!.Timestamp).UtcDateTime
            .ToString("d", CultureInfo.CurrentCulture);
}
