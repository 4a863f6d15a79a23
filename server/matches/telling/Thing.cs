/*
 * Remembers which attributes a client was last told about one thing, so that NewsBy can give only
 * the differences and then keep the new list for the next comparison.
 */
using System.Collections;
using vantrel.server.matches.messages;
using vantrel.server.wire;

namespace vantrel.server.matches.telling;

/// <summary>A player, a card or an ability, with what one player was last told of it.</summary>
/// <param name="owner">Whose it is.</param>
internal sealed class Thing(Entity entity, int owner)
{
    private GameAttribute[] told = [];

    public Guid ID { get; init; } = Guid.NewGuid();

    public Entity Entity => entity;

    public int Owner => owner;

    public List<Thing> Abilities { get; } = [];

    public GameAttribute[] Learn(List<GameAttribute> attributes) => told = [.. attributes];

    /// <summary>
    /// With Strength 2 and Health 3 told, a list that holds only Strength 4 gives one change and
    /// one removal. An equal list gives no news.
    /// </summary>
    public List<GameMessage> NewsBy(List<GameAttribute> now)
    {
        var news = new List<GameMessage>();

        foreach (var attribute in now)
        {
            if (Array.Find(told, one => one.Name == attribute.Name) is not { } before || !isSame(before, attribute))
            {
                news.Add(new AttributeModified(ID, attribute));
            }
        }

        foreach (var attribute in told)
        {
            if (!now.Exists(one => one.Name == attribute.Name))
            {
                news.Add(new AttributeRemoved(ID, attribute.Name));
            }
        }

        Learn(now);
        return news;
    }

    /// <summary>
    /// Maps are compared by their values in order, arrays element by element, as neither has such
    /// an equality itself. Both values of a name must be of the same kind, since the other one is
    /// cast.
    /// </summary>
    private static bool isSame(GameAttribute one, GameAttribute other) =>
        (one.Value is IDictionary map
            ? map.Values.Cast<object>().SequenceEqual(((IDictionary)other.Value).Values.Cast<object>())
            : StructuralComparisons.StructuralEqualityComparer.Equals(one.Value, other.Value))
        && Equals(one.OriginalValue, other.OriginalValue)
        && Equals(one.ModValue, other.ModValue);
}
