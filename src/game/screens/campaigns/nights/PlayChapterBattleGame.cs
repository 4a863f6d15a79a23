/*
 * Starts the match of a night. PlayChapterBattleGame sets the mode and the wait before the
 * request, and gives StartChapterBattleGame as the request. That one puts the same two IDs into
 * the message and adds the game mode to the match's context.
 */
using System.Collections;
using vantrel.campaigns.nights.messages;
using vantrel.cards;
using vantrel.context;
using vantrel.decks.select;
using vantrel.match.start;
using vrk.core.matchmaking;

namespace vantrel.campaigns.nights;

/// <summary>The match of a night. The deck is lent.</summary>
public sealed class PlayChapterBattleGame(CampaignID chapter, CampaignID night) : PlayGameCommand
{
    protected override GameModes GameMode => GameModes.ChapterBattle;

    protected override bool CancelAllowed => false;

    protected override IEnumerator? getPreMatchRequestCommand(bool isRetry) => new Wait(DEFAULTPVEDELAY);

    /// <summary>
    /// The selection is ignored, since the request names only the chapter and the night and no
    /// deck.
    /// </summary>
    protected override IFailable getMatchRequest(SelectDeck? selection) => new StartChapterBattleGame(chapter, night);
}

/// <summary>Asks for it.</summary>
public sealed class StartChapterBattleGame(CampaignID chapter, CampaignID night) : MatchRequest
{
    protected override IRequest GetRequest() => new ChapterBattlePlayGame { CampaignID = chapter, NodeID = night };

    protected override void extendMatchContext(DataComposition context) => context.Add(new GameMode { Mode = GameModes.ChapterBattle });
}
