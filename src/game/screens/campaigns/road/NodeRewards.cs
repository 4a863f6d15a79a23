/*
 * Fills a fixed row of places with a node's rewards by index, and hides the row when there are
 * none or the node is complete. It is drawn again when the model or its status changes.
 */
using vantrel.campaigns.nodes;
using vantrel.quests.views;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>Shows what an opponent or a puzzle brings: as much as there is room for. Whoever is through with it has that already.</summary>
public sealed class NodeRewards : Subscriber<NodeData>
{
    [Authored]
    private SceneObject all = null!;

    [Authored]
    private List<Place> places = [];

    private OpponentStatus? shown;

    /// <summary>
    /// Null equals no status, so a new node is drawn even if its status is that of the last one.
    /// </summary>
    protected override void modelChanged() => shown = null;

    protected override void update()
    {
        base.update();

        if (Model is null || Model.Status == shown)
        {
            return;
        }

        shown = Model.Status;
        all.SetActive(Model.Rewards.Count > 0 && shown != OpponentStatus.Complete);

        for (var i = 0; i < places.Count; i++)
        {
            // With 3 places and 2 rewards the third gets null and is hidden; with 5 rewards the
            // last two aren't shown.
            var (place, reward) = (places[i], Model.Rewards.ElementAtOrDefault(i));
            place.All.SetActive(reward is not null);
            PrizeView.Show(reward, place.Picture, place.Tall, place.Sign);
            place.Count.Value = reward is { RewardAmount: > 1 } ? $"{reward.RewardAmount}" : "";
        }
    }

    public sealed class Place
    {
        [Authored]
        public SceneObject All = null!;

        [Authored]
        public Art Picture = null!;

        [Authored]
        public Art Tall = null!;

        [Authored]
        public Icon Sign = null!;

        [Authored]
        public Text Count = null!;
    }
}
