/*
 * Derives the state of the campaign from two messages of the session: a start sets it to
 * InProgress, and a status is searched for completed opponents. AddListeners and RemoveListeners
 * have to name the same handlers, or one would stay subscribed.
 */
using vantrel.campaigns.messages;
using vantrel.campaigns.nodes;
using vantrel.cards;

namespace vantrel.runs;

/// <summary>How far the player is in the first campaign.</summary>
public sealed class CampaignEventState() : EventState(GameModes.Campaign)
{
    private const string lastOpponent = "Boss";

    public override int TotalLives => 0;

    public override void AddListeners(SessionProvider session)
    {
        session.AddListener<CampaignStarted>(handleStarted);
        session.AddListener<CampaignStatus>(handleStatus);
    }

    public override void RemoveListeners(SessionProvider session)
    {
        session.RemoveListener<CampaignStarted>(handleStarted);
        session.RemoveListener<CampaignStatus>(handleStatus);
    }

    public override void Reset() => State = EventStatus.Initial;

    private void handleStarted() => State = EventStatus.InProgress;

    private void handleStatus(CampaignStatus message)
    {
        // Without a completed node the loop doesn't run and State stays as it was.
        foreach (var node in message.Nodes.Where(static node => node.Status == OpponentStatus.Complete))
        {
            State = node.Name?.DisplayText == lastOpponent ? EventStatus.Complete : EventStatus.InProgress;

            // Stops at the last opponent, since a completed node after it would set the state back
            // to InProgress.
            if (State == EventStatus.Complete)
            {
                return;
            }
        }
    }
}
