using vantrel.cards.zoom;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.prediction;

/// <summary>
/// Keeps cards that the player has just played where they were let go, until the match has moved them: by its rules they still lie in the
/// hand. They glide on a little.
/// </summary>
public sealed class PlayPurgatory : RenderRequester
{
    /// <summary>How quickly they come to rest, per second.</summary>
    [Authored]
    private float velocityDecay = 2.5f;

    private readonly OrderedDictionary<EntityComponent, PositionalInfo> sinners = [];

    public override int Layer => (int)MatchCardLayer.PlayAreaAttachments;

    public IReadOnlyList<EntityComponent> Sinners => sinners.Keys;

    public void SendToPurgatory(EntityComponent entity, PositionalInfo info) => sinners.Add(entity, info);

    /// <summary>Null for one that isn't here.</summary>
    public PositionalInfo? Find(EntityComponent entity) => sinners.GetValueOrDefault(entity);

    public void RemoveFromPurgatory(EntityComponent entity) => sinners.Remove(entity);

    protected override void OnFrame()
    {
        foreach (var info in sinners.Values)
        {
            info.Position = info.Position with { position = info.Position.position + (info.Velocity * Time.Delta) };
            info.Velocity *= Math.Max(0, 1 - (velocityDecay * Time.Delta));
        }
    }

    /// <summary>Their effects show them.</summary>
    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        foreach (var (entity, info) in sinners)
        {
            setVisibility(cards, entity.Composition!, info.Position, visible: false);
            var configuration = (VantrelMatchConfiguration)cards[entity.Composition!];
            configuration.Mode = DisplayMode.Detailed;
            configuration.MOZConfig!.Type = MOZType.None;
        }
    }
}
