using vantrel.cards;
using vantrel.match.sequences.fights;
using vantrel.match.views;
using vrk.core.animation;
using vrk.core.data;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.board;

/// <summary>
/// Has the cards of the board go to their places from where they are seen now. Where a card belongs the areas say, also while it is
/// on its way.
/// </summary>
public sealed class CardAnimations : Component
{
    /// <summary>The last movement of each card that isn't over yet, in the order in which they began.</summary>
    private readonly OrderedDictionary<DataComposition, MotionRequester> animations = [];

    /// <summary>Movements that are over. They go a frame later, so that their end is seen.</summary>
    private readonly List<MotionRequester> cleanupQueue = [];

    private RendererManager manager = null!;

    /// <summary>How those who fight go at each other.</summary>
    [Authored]
    public CardFightAnimations FightAnimations { get; set; } = new();

    /// <summary>The scene's one; null if there is none.</summary>
    public static CardAnimations? Get() => Finder.TryFind<CardAnimations>();

    /// <summary>Prepares a movement, which begins when it is played.</summary>
    /// <param name="card">What moves. While it moves already, that is all there is to it.</param>
    /// <param name="source">Where it comes from; null if from where it is seen itself.</param>
    /// <param name="path">The template of its way; null to go straight.</param>
    /// <param name="start">How everything is shown now.</param>
    /// <returns>If nobody knows where it comes from, one that is over already.</returns>
    public MotionRequester CreateMove(
        DataComposition card, DataComposition? source, PathAnimator? path, Dictionary<DataComposition, VisibilityConfiguration> start)
    {
        if (animations.TryGetValue(card, out var running) && !running.Completed)
        {
            Log.Warning($"Tried to animate {nameOf(card)}, but it was already being animated!", this);
            return running;
        }

        var motion = createMotion(path);

        if (!start.TryGetValue(source ?? card, out var from))
        {
            var involved = $"Override: {source is not null}, Source: {source ?? card}, Entity: {card}";
            Log.Error($"Source does not contain a VisibilityConfiguration. Cannot animate!\n {involved}", this);
            motion.Object.DestroyNow();
            return motion;
        }

        motion.Initialize(card, from.Transform);
        animations[card] = motion;
        return motion;
    }

    /// <inheritdoc cref="CreateMove"/>
    public MotionRequester CreateAndPlayMove(
        DataComposition card, DataComposition? source, PathAnimator? path, Dictionary<DataComposition, VisibilityConfiguration> start)
    {
        var motion = CreateMove(card, source, path, start);
        motion.Play();
        return motion;
    }

    /// <inheritdoc cref="CreateMove"/>
    public MotionRequester CreateAndPlayMove(DataComposition card, DataComposition? source = null, PathAnimator? path = null) =>
        CreateAndPlayMove(card, source, path, manager.GetCards((int)MatchCardLayer.GameplayAnimation));

    /// <summary>All cards in a pile that are seen go straight to where they belong now, but for one that goes its own way.</summary>
    public void CreateMovesForChildren(EntityComponent parent, EntityComponent? skipped, Dictionary<DataComposition, VisibilityConfiguration> start)
    {
        foreach (var child in parent.Children)
        {
            if (child != skipped && CardUtil.IsCard(child) && start.TryGetValue(child.Composition!, out var from) && from.Show)
            {
                CreateAndPlayMove(child.Composition!, source: null, path: null, start);
            }
        }
    }

    protected override void OnStarted() => manager = Finder.FindOrThrow<RendererManager>();

    protected override void OnFrame()
    {
        foreach (var motion in cleanupQueue)
        {
            if (motion.Exists())
            {
                motion.Object.Destroy();
            }
        }

        cleanupQueue.Clear();

        for (var i = animations.Count - 1; i >= 0; i--)
        {
            if (animations.GetAt(i).Value is var motion && motion.Completed)
            {
                cleanupQueue.Add(motion);
                animations.RemoveAt(i);
            }
        }
    }

    private static string? nameOf(DataComposition card) => card.TryGetOne<NameData>()?.Name;

    private MotionRequester createMotion(PathAnimator? path)
    {
        if (!path.Exists())
        {
            return new SceneObject(nameof(SimpleMotion), Transform).AddComponent<SimpleMotion>();
        }

        var way = path.Copy(Transform);
        var motion = way.GetComponent<CurveMotion>();
        return motion.Exists() ? motion : way.Object.AddComponent<CurveMotion>();
    }
}
