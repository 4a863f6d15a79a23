using System.Collections;
using System.Globalization;
using vantrel.match.board;
using vantrel.match.prediction;
using vantrel.match.prefabs;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.prefabs;
using vrk.core.animation;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;
using vrk.core.rendering;
using vrk.core.rendering.animators;
using vrk.core.ui.space;

namespace vantrel.match.flow.entities;

/// <summary>Something goes to another place. On the board it flies there, in a way that fits the situation.</summary>
public class MoveEntity : TemporallyEnforcedCommand, IObserveContext
{
    /// <summary>A position that stands for any.</summary>
    private const int anywhere = int.MinValue;

    private PrefabContext context;
    private RenderAnimator? effectInstance;

    [MessageCommandConstructor]
    public MoveEntity(EntityMoved message)
    {
        EntityID = message.EntityID;
        DestinationID = message.DestinationID!;
        PositionInParent = message.PositionInParent;
    }

    /// <summary>Null as long as it isn't known which one it is.</summary>
    public EntityID? EntityID { get; protected set; }

    public EntityID DestinationID { get; }

    /// <summary>Among what is there already. Behind all others if it isn't a place there.</summary>
    public int PositionInParent { get; private set; }

    /// <summary>Lets it be there at once.</summary>
    public bool SuppressAnimation { get; set; }

    /// <summary>From where it is shown to come; null for where it is.</summary>
    public EntityID? SourceOverride { get; set; }

    protected static VantrelEntities match => AnimationMatchData.Find().Entities!;

    private bool isShown => !SuppressAnimation && Finder.TryFind(out RendererManager? _);

    public void SetContext(PrefabContext situation) => context = situation;

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture, $"MoveEntity: {LogEntities.NameFor(EntityID)} to {LogEntities.NameFor(DestinationID)} index {PositionInParent}");

    protected internal override void HidePicture() => SuppressAnimation = true;

    protected override IEnumerator? preApply() => isShown && match.Find(EntityID) is { } entity && findPlace(entity, seeAll()) is null ? waitForPlace() : null;

    protected override void apply()
    {
        if (match.Find(EntityID) is not { } entity)
        {
            Log.Error($"Cannot move entity {LogEntities.NameFor(EntityID)} because it does not exist.");
        }
        else if (match.Find(DestinationID) is not { } destination)
        {
            Log.Error($"Cannot move Entity {LogEntities.NameFor(EntityID)} as destination {LogEntities.NameFor(DestinationID)} does not exist.");
        }
        else
        {
            PositionInParent = PositionInParent == anywhere ? Random.Shared.Next(destination.Children.Count) : PositionInParent;
            TrackedPiles.Follow(entity, destination, match);

            if (isShown)
            {
                show(entity, destination);
            }
            else
            {
                destination.AddChild(entity, PositionInParent);
            }
        }
    }

    protected override IEnumerator? postApply() => effectInstance.Exists() ? effectInstance.Run() : null;

    /// <summary>What has just come into the match is placed in the next frames.</summary>
    private static IEnumerator waitForPlace()
    {
        yield return null;
        yield return null;
    }

    /// <summary>Cards that are still on their way begin the next one from there.</summary>
    private static Dictionary<DataComposition, VisibilityConfiguration> seeAll() =>
        Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);

    private EntityComponent? findSource(EntityComponent entity)
    {
        if (SourceOverride is not null && match.Find(SourceOverride) is null)
        {
            Log.Error($"MoveEntity contained source override {SourceOverride}, which does not exist.");
        }

        return match.Find(SourceOverride) ?? entity.Parent;
    }

    /// <summary>Where it is seen to come from. Piles themselves are seldom seen, but their cards have places.</summary>
    private GlobalTransform? findPlace(EntityComponent entity, Dictionary<DataComposition, VisibilityConfiguration> cards) =>
        (cards.GetValueOrDefault((match.Find(SourceOverride) ?? entity).Composition!)
            ?? cards.GetValueOrDefault((entity.Parent ?? entity).Composition!))?.Transform;

    private void show(EntityComponent entity, EntityComponent destination)
    {
        // This is how all looks before anything has moved.
        var (source, pile) = (findSource(entity), entity.Parent);
        var before = seeAll();
        var place = findPlace(entity, before);
        destination.AddChild(entity, PositionInParent);

        if (place is null)
        {
            Log.Warning($"Failed to find a position for {entity.EntityName} when trying to move {EntityID} to {DestinationID}! Source: {source?.EntityID}");
            return;
        }

        var predicted = Finder.TryFind(out PlayPredictor? predictor) ? predictor.TakeOver(entity) : null;
        effectInstance = predicted.Exists() ? predicted : (context.Tags.Count == 0 ? new PrefabContext([]) : context)
            .WithTags("Move")
            .WithMoveContext(source, destination, match, PositionInParent, EntityUtil.CountCards(destination))
            .WithCardContext(entity, AnimationMatchData.Find())
            .WithPlatformContext()
            .GetEffectInstance();

        if (!effectInstance.Exists())
        {
            return;
        }

        var isNew = !before.ContainsKey(entity.Composition!);
        var start = isNew ? before[entity.Composition!] = Finder.FindOrThrow<RendererManager>().ConfigFactory.GetConfiguration() : before[entity.Composition!];
        start.Transform = isNew || SourceOverride is not null ? place.Value : start.Transform;
        effectInstance.Initialize(before, [entity.Composition!]);

        if (pile is not null)
        {
            MoveHelper.CreateSecondary(pile, entity, before);
        }

        if (destination != pile)
        {
            MoveHelper.CreateSecondary(destination, entity, before);
        }
    }
}
