using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.account;
using vrk.core.matchmaking;

namespace vantrel.match.observing;

/// <summary>Leads the player to the match that somebody else plays. If he can't watch it he is at home, and reads why.</summary>
/// <param name="player">Whose side he sees.</param>
public sealed class PlayObserverGame(AccountID player) : PlayGameCommand
{
    private LocalizableText? refusal;

    protected override GameModes GameMode => GameModes.None;

    protected override bool CancelAllowed => false;

    protected override bool LoadQueueSceneAdditive => false;

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<ObserveGameError>(noteRefusal);

        try
        {
            foreach (var step in base.execute())
            {
                yield return step;
            }
        }
        finally
        {
            session.RemoveListener<ObserveGameError>(noteRefusal);
        }

        if (refusal is not null)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(refusal.ID)));
        }
    }

    protected override IFailable getMatchRequest(SelectDeck? selection) => new ObserveGameMatchRequest(player);

    protected override IEnumerator postMatchRequestWhenFailed(IFailable request) =>
        refusal is null ? base.postMatchRequestWhenFailed(request) : new Noop();

    private void noteRefusal(ObserveGameError message) => refusal = message.Error;
}
