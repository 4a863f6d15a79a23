using vrk.core.match;

namespace vantrel.match.combat;

/// <summary>Tells those who are seen on the board that they are hit.</summary>
public sealed class CardEffectRegistrar : Component
{
    private readonly Dictionary<EntityID, HitResponder> hitResponders = [];

    /// <summary>The newest view of a unit is the one that players see.</summary>
    public void Register(EntityComponent entity, HitResponder responder) => hitResponders[entity.EntityID] = responder;

    public void ReportHit(EntityComponent entity, int damage)
    {
        if (!hitResponders.TryGetValue(entity.EntityID, out var responder))
        {
            return;
        }

        if (responder.Exists())
        {
            responder.Hit(damage);
        }
        else
        {
            hitResponders.Remove(entity.EntityID);
        }
    }
}
