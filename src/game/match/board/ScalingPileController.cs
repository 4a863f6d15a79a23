/*
 * Drives a pile's animator from the number of cards that lie in it. The renderer manager hands the
 * cards' views to UpdateCards, which counts those still moving; OnLateFrame subtracts that number
 * from the pile's size and tells the animator only when the result has changed. Registration in
 * start and removal in onDestroy belong together.
 */
using vantrel.match.combat;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.animation;

namespace vantrel.match.board;

/// <summary>Tells an animator how high a pile is, in percent of a full one. Cards that still fly don't count.</summary>
public sealed class ScalingPileController : Subscriber<EntityComponent>, IRenderRequester
{
    private static readonly int cardAmount = Animator.HashOf("CardAmount");
    private static readonly int isFast = Animator.HashOf("isFast");

    [Authored]
    private int referenceCardCount = 150;

    /// <summary>How many cards a second make a pile fall or grow at once.</summary>
    [Authored]
    private float fastAnimationThreshold = 5;

    [Authored]
    private Animator deckAnimator = null!;

    private RendererManager manager = null!;
    private DeathPredictor deathPredictor = null!;
    /// <summary>
    /// Begins at -1, which no resting pile has, so that even an empty pile is sent to the animator
    /// the first time.
    /// </summary>
    private int lastSetCardAmount = -1;
    private double lastAnimatorUpdateTime;
    private int cardsInMotion;

    public int Layer => (int)MatchCardLayer.GameplayEffectOverride;

    public void UpdateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        cardsInMotion = 0;

        for (var i = 0; i < Model?.Children.Count; i++)
        {
            // A card that the death predictor still waits to reconcile counts as lying in the
            // pile, even while its view moves.
            if (cards.TryGetValue(Model.Children[i].Composition!, out var card)
                && card is VantrelConfiguration { MotionData.AtRest: false }
                && !deathPredictor.IsWaitingForReconcile(Model.Children[i]))
            {
                cardsInMotion++;
            }
        }
    }

    protected override void start()
    {
        deathPredictor = Finder.FindOrThrow<DeathPredictor>();
        manager = Finder.FindOrThrow<RendererManager>();
        manager.Register(this);
    }

    protected override void onDestroy()
    {
        if (manager.Exists())
        {
            manager.Unregister(this);
        }
    }

    protected override void OnLateFrame()
    {
        if (Model is null)
        {
            return;
        }

        var count = EntityUtil.CountCards(Model) - cardsInMotion;

        if (count == lastSetCardAmount)
        {
            return;
        }

        // Rounded up, so that a single card still shows: with 150 as reference, 1 card gives 1 and
        // 75 give 50.
        deckAnimator.SetInteger(cardAmount, (int)Math.Ceiling(count * 100.0 / referenceCardCount));

        // The time runs from the last change of the count, not from the last frame. With a
        // threshold of 5, 3 cards within half a second are fast (3 > 2.5), within a whole second
        // they aren't. Filling an empty pile or emptying one is always fast.
        if (count < 1 || lastSetCardAmount < 1 || Math.Abs(lastSetCardAmount - count) > fastAnimationThreshold * (Time.Now - lastAnimatorUpdateTime))
        {
            deckAnimator.SetTrigger(isFast);
        }

        (lastSetCardAmount, lastAnimatorUpdateTime) = (count, Time.Now);
    }
}
