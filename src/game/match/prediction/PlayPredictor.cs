using vantrel.match.prefabs;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;
using vrk.core.rendering;
using vrk.core.rendering.animators;
using vrk.engine.animation;

namespace vantrel.match.prediction;

/// <summary>
/// Has a card that the player plays come into play at once, before the server has said so. The match's own movement takes the card over
/// where it is then. If the server refuses the play, the card returns.
/// </summary>
public sealed class PlayPredictor : Component
{
    /// <summary>How long the server may take, in seconds.</summary>
    private const double patience = 7.5;

    private static readonly int ready = Animator.HashOf("Ready");

    [Authored]
    private PlayPurgatory purgatory = null!;

    private Selection selection = null!;
    private RendererManager renderers = null!;
    private ISelectionRoot? offer;

    public bool AwaitingReconciliation(EntityComponent entity) => purgatory.Find(entity) is not null;

    /// <summary>Shows that a card of the hand is played, from where it is seen now.</summary>
    /// <param name="entity">The card.</param>
    /// <param name="velocity">With which it is let go.</param>
    public void PredictPlay(EntityComponent entity, Vector3 velocity)
    {
        if (AwaitingReconciliation(entity))
        {
            Log.Warning("Play predicted for card more than once.", this);
            return;
        }

        var cards = renderers.GetCards((int)MatchCardLayer.ClickAndDrag);

        if (cards.TryGetValue(entity.Composition!, out var shown) && show("ComeIntoPlay", entity, cards) is var effect && effect.Exists())
        {
            effect.GetComponentForced<Animator>().SetBool(ready, false);
            purgatory.SendToPurgatory(entity, new PositionalInfo(effect, entity.Parent!) { Position = shown.Transform, Velocity = velocity });
        }
    }

    /// <summary>The match moves the card now. Whoever asks has the effect that shows it go on.</summary>
    /// <returns>Null if the card wasn't predicted to be played.</returns>
    public RenderAnimator? TakeOver(EntityComponent entity)
    {
        var effect = purgatory.Find(entity)?.Effect;

        if (effect.Exists())
        {
            purgatory.RemoveFromPurgatory(entity);
            effect.GetComponentForced<Animator>().SetBool(ready, true);
        }

        return effect;
    }

    /// <summary>Shows the card where the match has it, whatever was predicted.</summary>
    public void ReconcilePlay(EntityComponent entity)
    {
        if (purgatory.Find(entity)?.Effect is var effect && effect.Exists())
        {
            effect.SelfDestruct();
        }

        purgatory.RemoveFromPurgatory(entity);
    }

    protected override void OnStarted()
    {
        (selection, renderers) = (Selection.Get(), Finder.FindOrThrow<RendererManager>());
        selection.SelectionBegan += begin;
    }

    protected override void OnDestroyed()
    {
        if (selection.Exists())
        {
            selection.SelectionBegan -= begin;
        }
    }

    protected override void OnFrame()
    {
        var isLineBroken = Finder.TryFind(out SessionProvider? session) && session.Reconnecting;

        for (var i = purgatory.Sinners.Count - 1; i >= 0; i--)
        {
            var entity = purgatory.Sinners[i];
            var info = purgatory.Find(entity)!;
            info.PredictionTime += isLineBroken ? Time.Delta : 0;

            if (entity.Parent != info.Pile || !info.Effect.Exists())
            {
                // It has gone another way.
                ReconcilePlay(entity);
            }
            else if (selection.CurrentOffer is null && Time.Now - info.PredictionTime > patience && isUnplayed(entity))
            {
                Log.Warning("Timed out predict-played entity.", this);
                rewind(entity);
            }
        }
    }

    /// <summary>Whether nothing has become of the play yet, also nothing that is still to be shown.</summary>
    private static bool isUnplayed(EntityComponent entity) =>
        entity.Parent is { } pile && MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID)?.Parent?.EntityID == pile.EntityID;

    /// <summary>Once the player may play cards again, those that still lie in the hand were refused.</summary>
    private void begin(ISelectionRoot root)
    {
        offer = root;
        root.OnSelectionSent += predictAnswered;

        for (var i = root is SelectionWithTargetsAndActionsNode ? purgatory.Sinners.Count - 1 : -1; i >= 0; i--)
        {
            if (isUnplayed(purgatory.Sinners[i]))
            {
                rewind(purgatory.Sinners[i]);
            }
        }
    }

    /// <summary>A unit that the server has on the board already may still be seen in the hand. Whoever attacks with it doesn't play it again.</summary>
    private void predictAnswered()
    {
        if (offer is SelectionWithTargetsAndActionsNode { PreviousSelections: [var played] }
            && AnimationMatchData.Find().Entities?.Find(played) is { } entity
            && EntityUtil.AreaOf(entity.Parent) is EntityUtil.HAND or EntityUtil.DECK
            && isUnplayed(entity))
        {
            PredictPlay(entity, Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard == entity ? drag.Velocity : default);
        }
    }

    private void rewind(EntityComponent entity)
    {
        var cards = renderers.GetCards((int)MatchCardLayer.GameplayAnimation);
        show("RewindComeIntoPlay", entity, cards);
        ReconcilePlay(entity);
    }

    private static RenderAnimator? show(string what, EntityComponent entity, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var effect = new PrefabContext([what]).WithPlayContext(entity, AnimationMatchData.Find()).WithPlatformContext().GetEffectInstance();

        if (!effect.Exists())
        {
            return null;
        }

        effect.Initialize(cards, [entity.Composition!]);
        return effect;
    }
}
