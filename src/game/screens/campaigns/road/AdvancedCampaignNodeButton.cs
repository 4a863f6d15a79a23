/*
 * Lets a node on the map be chosen or pointed at. Both ways work on the data of the parent
 * provider, which start keeps in map and which the nodes share. Choosing writes the node into
 * SelectedData and acknowledges it, while pointing only marks the acknowledgement as open.
 */
using vantrel.campaigns.nodes;
using vantrel.context;
using vrk.core.data;
using vrk.core.input.modules;
using vrk.core.ui;
using vrk.engine.ui;

namespace vantrel.campaigns.road;

/// <summary>Chooses an opponent on the map, if they can be played.</summary>
public sealed class AdvancedCampaignNodeButton : Subscriber<NodeData>, ISelectableValidator
{
    private SubscriptionProvider map = null!;

    /// <summary>Whether pointing at it is enough to have it confirmed later.</summary>
    public bool AllowHighlight { get; set; }

    /// <summary>
    /// Completed nodes count as selectable too, so they can be played again.
    /// </summary>
    public bool Validate => Data is { } node && AdvancedCampaignNodeData.IsSelectableNode(node, allowCompleted: true);

    public bool enabled => Enabled;

    public void SelectNode()
    {
        if (map.Data is not { } model || Data is null)
        {
            return;
        }

        // The state is only updated if it exists; HighlightNode is what adds it here.
        if (model.TryGetOne(out PlayerAcknowledgementState? state))
        {
            state.Acknowledged = true;
        }

        model.GetOne<SelectedData>().Selected = Data;
        StartTask(EventSystem.Current.GoOnFromChoice());
    }

    public void HighlightNode()
    {
        if (AllowHighlight && map.Data is { } model)
        {
            (model.TryGetOne<PlayerAcknowledgementState>() ?? model.Add(new PlayerAcknowledgementState())).Acknowledged = false;
        }
    }

    protected override void start() => map = SubscriptionProvider.GetParentProvider(this);
}
