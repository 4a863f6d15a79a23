/*
 * Puts an account into a crucible run at a chosen point. Both situations prepare a returning
 * player, begin a run with the first hero and take its first choice. They then change the
 * resulting run and store it through Runs.Keep.
 */
using vantrel.server.accounts;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.runs;
using vantrel.server.runs.crucible;

namespace vantrel.server.situations;

/// <summary>A hero has won the first match in the crucible, and chooses the pack that joins the deck.</summary>
internal sealed class CruciblePack : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var (content, cards) = (ContentSet.Shipped.Get<CrucibleBook>(), ContentSet.Shipped.Get<Edition>().Set);
        var run = Crucible.Begin(account, ContentSet.Shipped.Get<RunBook>(), content, cards, content.Heroes[0], "Normal", new Random(1));
        run = Crucible.Choose(run, run.Choices[0], cards) with { Wins = 1, Step = 1, Prepared = MatchSituation.OneAttackFromWinning };
        // The packs are drawn from a new generator with the same seed, so they don't depend on how
        // many numbers Begin has drawn.
        Runs.Keep(account, Crucible.Mode, Crucible.OfferPacks(run, content, new Random(1)));
    }
}

/// <summary>Lost their crucible before they had won anything.</summary>
internal sealed class CrucibleLost : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var (content, cards) = (ContentSet.Shipped.Get<CrucibleBook>(), ContentSet.Shipped.Get<Edition>().Set);
        var run = Crucible.Begin(account, ContentSet.Shipped.Get<RunBook>(), content, cards, content.Heroes[0], "Normal", new Random(1));
        // LostTo gets two entries, while Wins stays as Begin and Choose left it.
        Runs.Keep(account, Crucible.Mode, Crucible.Choose(run, run.Choices[0], cards) with { LostTo = [0, 0] });
    }
}
