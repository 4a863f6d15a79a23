/*
 * Keeps the list of opponents and the lane toggles in step through the colour selected in the
 * shared CampaignNodesData. A toggle writes its colour there, and on an update the list builds
 * that lane's copies while each toggle compares the selection with its own colour.
 */
using vantrel.cards;
using vantrel.preferences;
using vantrel.ui.lists;
using vrk.engine.ui;

namespace vantrel.campaigns.lanes;

/// <summary>Shows the opponents of the chosen lane.</summary>
public sealed class InstantiateCampaignNodes : VersionedSubscriber<CampaignNodesData>
{
    [Authored]
    private SubscriptionProvider node = null!;

    private readonly ShownCopies renderers = [];
    /// <summary>
    /// Null until the first build, so that even a Colorless lane is built once.
    /// </summary>
    private Colors? built;

    protected override void dirtyUpdate()
    {
        // Updates that leave the lane as it is keep the copies that are there.
        if (built == Model!.SelectedNodesColor)
        {
            return;
        }

        built = Model.SelectedNodesColor;
        renderers.Clear();

        foreach (var opponent in Model.GetNodesForSelectedColor() ?? [])
        {
            renderers.Add(node, Transform, opponent);
        }
    }
}

/// <summary>Has the toggle beside it choose a lane, which the player finds again.</summary>
public sealed class SetCampaignLaneToggle : VersionedSubscriber<CampaignNodesData>
{
    [Authored]
    private Colors color = Colors.Colorless;

    public void SelectCampainLaneColor(bool isOn)
    {
        // A toggle that goes off chooses nothing, and one whose lane is already selected writes
        // nothing again.
        if (isOn && Model is not null && Model.SelectedNodesColor != color)
        {
            Prefs.Instance.SelectedCampaignNode.Set((int)color);
            Model.SelectedNodesColor = color;
        }
    }

    protected override void dirtyUpdate() => this.GetComponentOrThrow<Toggle>().SetQuietly(Model!.SelectedNodesColor == color);
}
