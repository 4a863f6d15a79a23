using System.Collections;
using vantrel.cards;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.match.observing;

/// <summary>Leads the player to the match that somebody else plays. If they can't watch it they are at home, and read why.</summary>
/// <param name="player">Whose side they see.</param>
public sealed class PlayObserverGame(AccountID player) : PlayGameCommand
{
    private ObserveGameMatchRequest? request;

    protected override GameModes GameMode => GameModes.None;

    protected override bool CancelAllowed => false;

    protected override bool LoadQueueSceneAdditive => false;

    protected override VtrScenes CancelScene => VtrScenes.Landing;

    protected override IEnumerator execute()
    {
        foreach (var step in base.execute())
        {
            yield return step;
        }

        if (request?.ErrorMsg is { } refusal)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(refusal.ID)));
        }
    }

    protected override IFailable getMatchRequest(SelectDeck? selection) => request = new(player);

    protected override IEnumerator postMatchRequestWhenFailed(IFailable failed) =>
        request?.ErrorMsg is null ? base.postMatchRequestWhenFailed(failed) : new Noop();
}
