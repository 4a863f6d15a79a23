using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.decks;
using vantrel.server.runs;
using vantrel.server.runs.gauntlet;

namespace vantrel.server.situations;

/// <summary>The player is in the middle of a gauntlet, one attack from winning each match.</summary>
internal abstract class GauntletSituation(int wins, int losses) : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var content = ContentSet.Shipped;
        var run = Runs.Make(account, Gauntlet.Mode, content.Get<RunBook>(), content.Get<CardSet>());
        Runs.Keep(account, Gauntlet.Mode, run with
        {
            Wins = wins,
            LostTo = [.. Enumerable.Range(0, losses)],
            DeckID = PlayerDecks.Of(account, content.Get<Edition>())[0].DeckID,
            Prepared = MatchSituation.OneAttackFromWinning,
        });
    }
}

internal sealed class GauntletMidway() : GauntletSituation(wins: 3, losses: 1);

/// <summary>Only the last opponent is left.</summary>
internal sealed class GauntletBoss() : GauntletSituation(wins: 7, losses: 0);

/// <summary>It is over, and has brought nothing.</summary>
internal sealed class GauntletLost() : GauntletSituation(wins: 0, losses: 2);
