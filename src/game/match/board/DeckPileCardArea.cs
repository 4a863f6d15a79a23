/*
 * Searches the pile for an introduced card at rest, puts it at revealedLocation and has another
 * card of the pile shown as well. OnFrame copies lastIntroduced to lastFrameIntroduced and
 * updateCards compares the two, so a newly found card stays in the pile until an OnFrame has run
 * in between. During the StartGame phase no card is taken out.
 */
using vantrel.cards;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>Shows the first card of a deck that the player knows, in a place of its own, once it has lain there for a frame.</summary>
public sealed class DeckPileCardArea : CardArea
{
    [Authored]
    private Transform revealedLocation = null!;

    private AnimationMatchData match = null!;
    private DataComposition? lastFrameIntroduced;
    private DataComposition? lastIntroduced;

    protected override void start() => match = Finder.FindOrThrow<AnimationMatchData>();

    protected override void OnFrame() => lastFrameIntroduced = lastIntroduced;

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
        lastIntroduced = findIntroduced(cards, all);

        if (lastIntroduced is not null && lastFrameIntroduced == lastIntroduced && match.CurrentPhase != Phases.StartGame)
        {
            setVisibility(cards, lastIntroduced, new GlobalTransform(revealedLocation), ShowCards);
            showNext(cards, all);
        }
    }

    /// <summary>The deck isn't open because its uppermost card lies beside it.</summary>
    private void showNext(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
        // Goes from the end and stops at the first card that is neither the revealed one nor
        // temporary: of A, B, C with C revealed, only B gets its Show set here.
        for (var i = all.Count - 1; i >= 0; i--)
        {
            if (all[i] != lastIntroduced && !isTemporary(all[i]))
            {
                config(cards, all[i]).Show = ShowCards;
                return;
            }
        }
    }

    private DataComposition? findIntroduced(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
        // Goes from the start, so the lowest index wins among several known cards. One that still
        // moves is passed over, and a later one may be found meanwhile.
        for (var i = 0; i < all.Count; i++)
        {
            if (all[i].TryGetOne(out EntityComponent? entity) && entity.Introduced && !isTemporary(all[i]) && config(cards, all[i]).MotionData!.AtRest)
            {
                return all[i];
            }
        }

        return null;
    }
}
