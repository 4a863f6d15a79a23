using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.combat;

/// <summary>
/// Holds the dead where they fell, unseen, until their death has been shown: their cards lie on another pile already, and must not
/// be seen there too early.
/// </summary>
public sealed class RiverStyx : RenderRequester
{
    private readonly Dictionary<EntityComponent, GlobalTransform> theDamned = [];

    public override int Layer => (int)MatchCardLayer.GameplayEffectOverride;

    public void AwaitTheFerryman(EntityComponent entity, GlobalTransform place) => theDamned[entity] = place;

    public bool IsWaitingForFerryman(EntityComponent entity) => theDamned.ContainsKey(entity);

    /// <summary>Lets one go.</summary>
    public void PayCharon(EntityComponent entity) => theDamned.Remove(entity);

    /// <summary>Lets all go.</summary>
    public void CerberusIsAsleep() => theDamned.Clear();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        foreach (var (entity, place) in theDamned)
        {
            setVisibility(cards, entity.Composition!, place, visible: false);
        }
    }
}
